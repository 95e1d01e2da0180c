using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Texts;

public static class TextTickerExtensions
{
    /// <summary>Lets the text appear letter by letter. The duration is ignored if the text has a ticker of its own.</summary>
    public static void TickerText(this Label text, float delay, float? fixedDuration = null)
    {
        if (!text.Object.TryGet<TextTicker>(out var ticker))
        {
            ticker = text.Object.Add<TextTicker>();
            ticker.PlayOnEnabled = false;
            ticker.DestroyOnDisable = true;
            ticker.FixedDuration = fixedDuration ?? 0;
        }
        ticker.Play(delay);
    }

    public static void CancelTickerText(this Label text) => text.Get<TextTicker>()?.Cancel();
}
