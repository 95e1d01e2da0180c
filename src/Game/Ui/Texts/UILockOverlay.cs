using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Covers what the player can't use yet, and names the rank that unlocks it.</summary>
public sealed class UILockOverlay : Component
{
    public PilotRankText Text = null!;

    public void SetText(int rank) => Text.SetPrRankText(rank);

    public void SetFeatureRankText(Feature feature) => Text.SetPrFeatureRankText(feature);

    public void ShowElement() => Object.SetActiveIfChanged(true);

    public void HideElement() => Object.SetActiveIfChanged(false);
}
