using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;

namespace Quennarvolt.Game.Ui.Texts;

public static class EarningsText
{
    /// <summary>Writes coins per second in the player's language.</summary>
    /// <param name="unitSize">Size of the unit, in percent of the number's.</param>
    public static string PerSecond(double coins, int unitSize) =>
        $"{NumberTexts.Short(coins)}<size={unitSize}%> {LocalisedTexts.Of("TEXT_SEC")}";
}
