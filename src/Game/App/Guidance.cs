using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.App;

/// <summary>
/// Knows whether the player is shown how everything works. That is so for all who began with the question of the first start.
/// </summary>
public static class Guidance
{
    private static readonly Saved<bool> _hasBegun = Saved.Bool("GUIDANCE");

    public static bool IsOn => GameData.Instance.EnableFTUE && _hasBegun.Value;

    /// <summary>Called when somebody plays for the first time.</summary>
    public static void Begin() => _hasBegun.Value = true;
}
