using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Printers;

/// <summary>Where a printed box opens. There is such a scene for each rarity.</summary>
public sealed class BoxOpeningScene : Component, IClipEventListener
{
    private static BoxOpeningScene? _instance;

    public ClipPlayer Opening = null!;

    /// <summary>Rises out of the box and stays behind the first reward.</summary>
    public SceneObject Card = null!;

    static BoxOpeningScene() => StaticState.OnReset(static () => _instance = null);

    public static BoxOpeningScene? Instance => _instance.OrNone();

    public bool IsOpen => !Opening.IsPlaying;

    public static string NameFor(Rarity rarity) => $"PrinterBoxReward {rarity}";

    /// <summary>The box is about to burst.</summary>
    public void OnClipEvent(string name) => SoundFacade.Instance.OrNone()?.PlayOneShotSFX(GlobalDefines.AudioGroupPrinterBoxOpen);

    protected override void OnCreated() => _instance = this;
}
