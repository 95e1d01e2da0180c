using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Animation;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub.Printers;

/// <summary>The scene in which a printed box opens. Each rarity has its own.</summary>
public sealed class BoxOpeningScene : OneInScene<BoxOpeningScene>, IClipEventListener
{
    public ClipPlayer Opening = null!;

    /// <summary>Rises out of the box and stays behind the first reward.</summary>
    public SceneObject Card = null!;

    public bool IsOpen => !Opening.IsPlaying;

    public static string NameFor(Rarity rarity) => $"PrinterBoxReward {rarity}";

    /// <summary>The box is about to burst.</summary>
    public void OnClipEvent(string name) => Sounds.Play(SoundGroups.PrinterBoxOpen);
}
