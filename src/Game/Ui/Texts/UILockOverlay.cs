using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>Covers what the player can't use yet and tells the rank that unlocks it.</summary>
public sealed class UILockOverlay : Component
{
    public UITextPrRankHelper? Text;

    public void SetText(int rank) => Text.OrNone()?.SetPrRankText(rank);
}
