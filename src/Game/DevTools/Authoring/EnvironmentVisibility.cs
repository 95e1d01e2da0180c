using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Authoring;

/// <summary>A part of each place that opens, which can be hidden by those who work on another one.</summary>
/// <param name="name">Of its object, which has a <see cref="SceneObjectReference"/> and a <see cref="ShowOrHideMeshRenderers"/>.</param>
public sealed class EnvironmentVisibility(string name)
{
    public const string Track = "Track";
    public const string Surroundings = "Surroundings";

    private bool _shown = true;

    /// <summary>Holds also for the next place.</summary>
    public bool Show { get; set; } = true;

    /// <summary>In every frame: a place may just have opened.</summary>
    public void Update()
    {
        if (Show && _shown)
            return;
        if (SceneObjectReference.FindGameObject(name).OrNone()?.Get<ShowOrHideMeshRenderers>() is { } meshes)
            meshes.AreShown = Show;
        _shown = Show;
    }
}
