using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.App;

/// <summary>Whether the player is shown how everything works: only those who begin with the question of the first start are.</summary>
public static class Guidance
{
    private static readonly Saved<bool> _hasBegun = Saved.Bool("GUIDANCE");

    public static bool IsOn => GameData.Instance.EnableFTUE && _hasBegun.Value;

    /// <summary>For somebody who plays for the first time.</summary>
    public static void Begin() => _hasBegun.Value = true;
}
