using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>The ways to the features around the hub.</summary>
public sealed partial class ScreenMainUI
{
    public FeatureButton BtnPrinterRoom = null!;
    public FeatureButton BtnWeaponLab = null!;
    public FeatureButton BtnCareer = null!;
    public FeatureButton BtnTrackSelect = null!;
    public FeatureButton BtnCardCollection = null!;
    public FeatureButton BtnRemoveAds = null!;

    public SceneObject GameObjBtnPrinterRoom => BtnPrinterRoom.Object;

    public SceneObject GameObjBtnTrackSelect => BtnTrackSelect.Object;

    public SceneObject GameObjBtnWeaponLab => BtnWeaponLab.Object;

    public Transform TransCardCollectionBtn => BtnCardCollection.Transform;

    public Transform TransCareerBtn => BtnCareer.Transform;

    /// <summary>Here or on the bar below; none for a feature that has no button.</summary>
    public Transform? GetFeatureButton(Feature feature)
    {
        var navigation = ScreenLayerNavigationPanel.Instance!;
        return feature switch
        {
            Feature.GARAGE => navigation.TransFtueGarageBtnCentre,
            Feature.PREMIUM_STORE => navigation.TransPremiumStoreBtnCentre,
            Feature.RACE_AREA or Feature.CHAMPIONSHIP => navigation.TransFtueRaceBtnCentre,
            Feature.CAREER => TransCareerBtn,
            Feature.PRINTER_ROOM => BtnPrinterRoom.Transform,
            Feature.WEAPON_RESEARCH_LAB => BtnWeaponLab.Transform,
            Feature.PROFILE => navigation.TransPilotProfileBtn,
            Feature.CARD_COLLECTION => TransCardCollectionBtn,
            Feature.TRACK_SELECT => BtnTrackSelect.Transform,
            _ => null,
        };
    }

    public void RefreshLockedButtons()
    {
        BtnPrinterRoom.Refresh();
        BtnWeaponLab.Refresh();
        BtnCareer.Refresh();
        BtnTrackSelect.Refresh();
        BtnCardCollection.Refresh();
        BtnRemoveAds.Refresh();
        if (ProjectAdFacade.HaveAdsBeenRemoved)
            BtnRemoveAds.Object.SetActive(false);
    }

    public void OnBtn3DPrinterRoom()
    {
        if (!IsInputBlocked)
            SceneLoaderHelper.LoadPrinterRoomScene();
    }

    public void OnBtnWeaponResearch() => Open(BtnWeaponLab);

    public void OnBtnCareer() => Open(BtnCareer);

    public void OnBtnTrackSelect() => Open(BtnTrackSelect);

    public void OnBtnCardCollection() => Open(BtnCardCollection);

    public void OnBtnRemoveAds() => Open(BtnRemoveAds);

    private void Open(FeatureButton button)
    {
        if (!IsInputBlocked)
            button.Opens.Show();
    }
}
