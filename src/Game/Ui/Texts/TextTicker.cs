using Quennarvolt.Game.Framework.Mathematics;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui.Texts;

/// <summary>
/// Lets a text appear letter by letter, like a teleprinter, in real time. Hidden letters keep their space. Until it plays,
/// nothing is shown.
/// </summary>
public sealed class TextTicker : Component
{
    public const float CharsPerSecond = 20;

    private const string RandomChars = "$%#&@";
    private const float RandomCharAlpha = Shares.Third;
    private const char CursorChar = '_';
    private const int CursorBlinkFreq = 2;

    private Label _textBox = null!;
    private float _currLength;
    private float _delay;
    private bool _isPlaying;

    /// <summary>A cursor follows the text and blinks behind it.</summary>
    public bool AddCursor { get; set; }

    /// <summary>The text starts whenever its object is switched on.</summary>
    public bool PlayOnEnabled { get; set; } = true;

    public float PlayOnEnableDelay { get; set; }

    /// <summary>Seconds for the whole text, however long it is. With 0 it has the usual speed.</summary>
    public float FixedDuration { get; set; }

    public bool DestroyOnDisable { get; set; }

    /// <summary>If the object is switched off, the text starts as soon as it is switched on.</summary>
    public void Play(float delay)
    {
        _delay = delay;
        _currLength = 0;
        _isPlaying = true;
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Cancel()
    {
        _isPlaying = false;
        _currLength = float.MaxValue;
    }

    protected override void OnCreated() => _textBox = Get<Label>()!;

    protected override void OnEnabled()
    {
        if (PlayOnEnabled)
            Play(PlayOnEnableDelay);
    }

    protected override void OnDisabled()
    {
        _currLength = 0;
        _isPlaying = false;
        _textBox.VisibleCharacters = int.MaxValue;
        _textBox.Cursor = default;
        if (DestroyOnDisable)
            Destroy();
    }

    protected override void OnLateUpdate()
    {
        int length = _textBox.CharacterCount;
        if (_isPlaying && _currLength < length)
            Advance(length);
        bool isComplete = _currLength >= length;
        _textBox.VisibleCharacters = isComplete ? int.MaxValue : (int)_currLength;
        ShowCursor(isComplete);
    }

    private void Advance(int length)
    {
        if (_delay > 0)
            _delay = Math.Max(0, _delay - Clock.UnscaledDelta);
        else
            _currLength += Clock.UnscaledDelta * (FixedDuration > 0 ? length / FixedDuration : CharsPerSecond);
    }

    private void ShowCursor(bool isComplete)
    {
        bool isRevealing = _isPlaying && _delay <= 0 && !isComplete;
        bool isBlinkedOn = Clock.UnscaledTime * CursorBlinkFreq % 1 >= 0.5;
        _textBox.Cursor =
            isRevealing && _textBox.AlignX == 0 ? RandomChars[SharedRandom.Range(0, RandomChars.Length)]
            : isComplete && AddCursor && isBlinkedOn ? CursorChar
            : default;
        _textBox.CursorAlpha = isRevealing ? RandomCharAlpha : 1;
    }
}
