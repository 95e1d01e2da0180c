using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A further screen of a feature, which the player reaches through its first one.</summary>
public interface IFeaturePart
{
    Feature Feature { get; }
}

/// <summary>The screen where the player finds a feature.</summary>
/// <param name="Screen">Class of the screen.</param>
public record FeatureScreen(Feature Feature, Type Screen)
{
    /// <summary>The feature through whose screen the player gets here, if the hub has no button for this one.</summary>
    public Feature? Within { get; init; }

    /// <summary>No tab is lit on the screen, even if a tab leads there.</summary>
    public bool IsBesideTabs { get; init; }

    /// <summary>Goes to a screen that has a scene of its own.</summary>
    public Action? Travel { get; init; }

    /// <summary>The screen can be shown in every scene. All others need the merge track.</summary>
    public bool IsAnywhere { get; init; }

    public ScreenBase? Instance => ScreenStack.IfThere?.GetScreenInstance(Screen);

    public bool Exists => Instance.Exists();

    public void Show()
    {
        if (Travel is not null)
            Travel();
        else if (IsAnywhere || !Features.ReturnToTrack.Call(Screen))
            ScreenStack.Instance.ShowScreen(Screen);
    }
}
