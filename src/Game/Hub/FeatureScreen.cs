using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Hub;

/// <summary>A feature of the game and the screen on which the player finds it.</summary>
public readonly record struct FeatureScreen(Feature Feature, string Name)
{
    public bool Exists => Facades<ScreenFacade>.Instance.FindScreen(Name).Exists();

    /// <summary>The player has reached the rank for it.</summary>
    public bool IsOpen => ControllerProgression.IsFeatureUnlocked(Feature) && Exists;

    public void Show() => Facades<ScreenFacade>.Instance.ShowScreen(Name);
}
