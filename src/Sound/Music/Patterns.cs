namespace Quennarvolt.Sound.Music;

/// <summary>Patterns that several pieces share.</summary>
internal static class Patterns
{
    public const string Silence = "| .... .... .... ....";

    /// <summary>A note for a whole bar.</summary>
    public const string Long = "1--- ---- ---- ----";

    /// <summary>A note for two bars.</summary>
    public const string Held = Long + "| ---- ---- ---- ----";

    /// <summary>One hit at the start of eight bars.</summary>
    public const string First = "X--- ---- ---- ----" + Silence + Silence + Silence + Silence + Silence + Silence + Silence;

    /// <summary>A drum that joins after four bars, gets faster, and breaks off before the next part.</summary>
    public const string LateRoll =
        Silence + Silence + Silence + Silence + "| x... x... x... x... | x... x... x... x... | x.x. x.x. x.x. x.x. | xxxx xxxx XXXX ....";

    /// <summary>One note over the last four of eight bars.</summary>
    public const string LateRise =
        Silence + Silence + Silence + Silence + "| x--- ---- ---- ---- | ---- ---- ---- ---- | ---- ---- ---- ---- | ---- ---- ---- ----";
}
