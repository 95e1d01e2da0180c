using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>The notches of a road at which the player has taken the rewards of one side.</summary>
internal sealed class NotchClaims(string key)
{
    private const string Taken = "1";
    private const string Waiting = "0";

    private readonly Saved<string> _saved = Saved.Text(key);
    private bool[] _isTaken = [];

    /// <summary>The list as it is saved.</summary>
    public string Text
    {
        get => _saved.Value;
        set => _saved.Value = value;
    }

    public bool this[int notch] => _isTaken[notch];

    public void Clear(int notches) => Set(new bool[notches]);

    /// <summary>If the list is damaged, all rewards that could have been taken count as taken, so that nothing is given twice.</summary>
    public void Load(int notches, int reached)
    {
        string[] parts = SeparatedText.Read(_saved.Value);
        bool isWhole = parts.All(static part => part is Taken or Waiting);
        Set([.. Enumerable.Range(0, notches).Select(notch => isWhole ? parts.ElementAtOrDefault(notch) == Taken : notch <= reached)]);
    }

    public void Take(int notch)
    {
        _isTaken[notch] = true;
        Set(_isTaken);
    }

    private void Set(bool[] isTaken)
    {
        _isTaken = isTaken;
        _saved.Value = SeparatedText.Write(isTaken.Select(static taken => taken ? Taken : Waiting));
    }
}
