using Quennarvolt.Game.App;
using Quennarvolt.Game.Framework.Timing;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Assets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>
/// For developers: an ad network without ads. It shows a card in place of ads that fill the window, and a strip in place of a
/// banner. An ad that was loaded can be shown again and again.
/// </summary>
/// <param name="prepareSeconds">How long each ad takes to load.</param>
public sealed class TestAds(float prepareSeconds = 0) : IAdNetworkClient
{
    public const string BannerAsset = "TestBanner";

    private readonly HashSet<AdPlacement> _loaded = [];
    private IAdNetworkListener _game = null!;
    private SceneObject? _banner;

    public string Name => "FakeAds";

    public void Start(IAdNetworkListener listener, Action onStarted)
    {
        _game = listener;
        onStarted();
    }

    public void SetUserAge(int age) { }

    public void SetProtected(DataProtectionLaw law, bool isProtected) { }

    public void SetConsent(DataProtectionLaw law, bool? isGiven) { }

    public bool IsLoaded(AdPlacement placement) => _loaded.Contains(placement);

    public void Load(AdPlacement placement)
    {
        LastingRoutines.Instance.Invoke(Finish, prepareSeconds);

        void Finish()
        {
            _loaded.Add(placement);
            _game.OnLoaded(placement);
        }
    }

    public void Show(AdPlacement placement)
    {
        if (placement.AdType == AdType.Banner)
            ShowBanner(placement);
        else if (!ScreenFakeAd.Instance!.TryShow(placement.AdType, () => Close(placement)))
        {
            _game.OnFailed(placement, "Something else covers the game");
            return;
        }
        _game.OnShown(placement);
    }

    public void HideBanner(AdPlacement placement) => _banner.OrNone()?.Destroy();

    private void ShowBanner(AdPlacement placement)
    {
        _banner = AssetLibrary.Find<SceneObject>(BannerAsset)!.Copy();
        _banner.KeepAcrossScenes();
        _banner.GetInChildren<Button>()!.Clicked += () => _game.OnClicked(placement);
    }

    private void Close(AdPlacement placement)
    {
        if (placement.AdType == AdType.RewardVideo)
            _game.OnCompleted(placement);
        _game.OnClosed(placement);
    }
}
