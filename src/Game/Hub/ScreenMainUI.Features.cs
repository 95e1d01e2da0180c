using GameDefines;
using Quennarvolt.Game.App.Loading;
using Quennarvolt.Game.Services.Monetisation.Ads;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The ways to the features around the hub.</summary>
public sealed partial class ScreenMainUI
{
    public FeatureButton _btnPrinterRoom = null!;
    public FeatureButton _btnWeaponLab = null!;
    public FeatureButton _btnCareer = null!;
    public FeatureButton _btnTrackSelect = null!;
    public FeatureButton _btnCardCollection = null!;
    public FeatureButton _btnRemoveAds = null!;

    public SceneObject _pGameObjBtnPrinterRoom => _btnPrinterRoom.Object;

    public SceneObject _pGameObjBtnTrackSelect => _btnTrackSelect.Object;

    public SceneObject _pGameObjBtnWeaponLab => _btnWeaponLab.Object;

    public Transform _pTransCardCollectionBtn => _btnCardCollection.Transform;

    public Transform _pTransCareerBtn => _btnCareer.Transform;

    /// <summary>Here or on the bar below; none for a feature that has no button.</summary>
    public Transform? GetFeatureButton(eFeature feature)
    {
        var navigation = ScreenLayerNavigationPanel._pInstance!;
        return feature switch
        {
            eFeature.GARAGE => navigation._pTransFtueGarageBtnCentre,
            eFeature.PREMIUM_STORE => navigation._pTransPremiumStoreBtnCentre,
            eFeature.RACE_AREA or eFeature.CHAMPIONSHIP => navigation._pTransFtueRaceBtnCentre,
            eFeature.CAREER => _pTransCareerBtn,
            eFeature.PRINTER_ROOM => _btnPrinterRoom.Transform,
            eFeature.WEAPON_RESEARCH_LAB => _btnWeaponLab.Transform,
            eFeature.PROFILE => navigation._pTransPilotProfileBtn,
            eFeature.CARD_COLLECTION => _pTransCardCollectionBtn,
            eFeature.TRACK_SELECT => _btnTrackSelect.Transform,
            _ => null,
        };
    }

    public void RefreshLockedButtons()
    {
        _btnPrinterRoom.Refresh();
        _btnWeaponLab.Refresh();
        _btnCareer.Refresh();
        _btnTrackSelect.Refresh();
        _btnCardCollection.Refresh();
        _btnRemoveAds.Refresh();
        if (ProjectAdFacade._pHaveAdsBeenRemoved)
            _btnRemoveAds.Object.SetActive(false);
    }

    public void OnBtn3DPrinterRoom()
    {
        if (!_pIsInputBlocked)
            SceneLoaderHelper.LoadPrinterRoomScene();
    }

    public void OnBtnWeaponResearch() => Open(_btnWeaponLab);

    public void OnBtnCareer() => Open(_btnCareer);

    public void OnBtnTrackSelect() => Open(_btnTrackSelect);

    public void OnBtnCardCollection() => Open(_btnCardCollection);

    public void OnBtnRemoveAds() => Open(_btnRemoveAds);

    private void Open(FeatureButton button)
    {
        if (!_pIsInputBlocked)
            button.Opens.Show();
    }
}
