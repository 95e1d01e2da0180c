using System.Text;
using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Audio;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Game.Ui.Screens;

/// <summary>Small things that many screens need.</summary>
public abstract partial class ScreenBase
{
    private static readonly string[] GuiSoundNames = Enum.GetNames<GuiSounds>();

    protected string LogTag => $"[Screen:{Name}] ";

    public static AudioSource? PlayGuiSound(GuiSounds sound, float delay = 0) => Sounds.Play(GuiSoundNames[(int)sound], delay);

    /// <inheritdoc cref="LocalisedTexts.Of"/>
    public static string Localise(string key) => LocalisedTexts.Of(key);

    /// <summary>"trackId2" becomes "Track Id 2", and "mainUI" "Main U I".</summary>
    public static string FormatCamelCaseForDebug(string camelCase)
    {
        var words = new StringBuilder();
        foreach (char letter in camelCase)
        {
            char capital = char.ToUpperInvariant(letter);
            if (letter == capital && words.Length > 0)
                words.Append(' ');
            words.Append(words.Length == 0 ? capital : letter);
        }
        return words.ToString();
    }

    /// <summary>Blends from one colour to the next, and at last towards the first again, while the progress goes from 0 to 1.</summary>
    public static Color GetColorFromArray(ReadOnlySpan<Color> colors, float decimalProgress)
    {
        if (colors.Length < 2)
        {
            Log.Info("ScreenBase: Must have at least 2 colours in order to use 'getColourFromArray'!");
            return Color.White;
        }
        if (decimalProgress >= 1)
            return Color.White;
        float place = Math.Max(0, decimalProgress) * colors.Length;
        int index = Math.Min((int)place, colors.Length - 1);
        return Color.Lerp(colors[index], colors[(index + 1) % colors.Length], place - index);
    }
}
