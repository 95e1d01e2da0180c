using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Services;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>A further screen of a feature, behind its first one.</summary>
public interface IFeaturePart
{
    Feature Feature { get; }
}

/// <summary>Where the player finds a feature.</summary>
/// <param name="Screen">Its class.</param>
public record FeatureScreen(Feature Feature, Type Screen)
{
    /// <summary>The feature through whose screen the player gets there, if the hub has no button for this one.</summary>
    public Feature? Within { get; init; }

    /// <summary>No tab is lit there, also when a tab leads to it.</summary>
    public bool IsBesideTabs { get; init; }

    /// <summary>For a screen in a scene of its own.</summary>
    public Action? Travel { get; init; }

    /// <summary>Needs no track around it; all others are only there.</summary>
    public bool IsAnywhere { get; init; }

    public ScreenBase? Instance => Facades<ScreenFacade>.Instance.FindScreen(Screen.Name);

    public bool Exists => Instance.Exists();

    public void Show()
    {
        if (Travel is not null)
            Travel();
        else if (IsAnywhere || !Features.ReturnToTrack.Call(Screen.Name))
            Facades<ScreenFacade>.Instance.ShowScreen(Screen.Name);
    }
}
