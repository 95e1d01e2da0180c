using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.DevTools.Authoring;

/// <summary>Hides a part of every track that opens, for those who work on another part.</summary>
/// <param name="name">
/// Name of the part's object, which has a <see cref="SceneObjectReference"/> and a <see cref="ShowOrHideMeshRenderers"/>.
/// </param>
public sealed class EnvironmentVisibility(string name)
{
    public const string Track = "Track";
    public const string Surroundings = "Surroundings";

    private bool _wasShown = true;

    /// <summary>Counts for tracks that open later, too.</summary>
    public bool IsShown { get; set; } = true;

    /// <summary>Called in every frame, because a track may just have opened.</summary>
    public void Update()
    {
        if (IsShown && _wasShown)
            return;
        if (SceneObjectReference.FindGameObject(name).OrNone()?.Get<ShowOrHideMeshRenderers>() is { } meshes)
            meshes.AreShown = IsShown;
        _wasShown = IsShown;
    }
}
