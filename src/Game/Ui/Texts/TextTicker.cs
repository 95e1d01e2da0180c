using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Ui;

/// <summary>
/// Lets a text appear letter by letter, like a teleprinter, in real time. Hidden letters keep their space. Until it is
/// told to play, nothing shows.
/// </summary>
public sealed class TextTicker : Component
{
    public const float CHARS_PER_SECOND = 20;

    private const string RANDOM_CHARS = "$%#&@";
    private const float RANDOM_CHAR_ALPHA = 1 / 3f;
    private const char CURSOR_CHAR = '_';
    private const int CURSOR_BLINK_FREQ = 2;

    private Label _textBox = null!;
    private float _currLength;
    private float _delay;
    private bool _isPlaying;

    /// <summary>A cursor follows the text and blinks behind it.</summary>
    public bool _pAddCursor { get; set; }

    /// <summary>Starts whenever it is enabled.</summary>
    public bool _pPlayOnEnabled { get; set; } = true;

    public float _pPlayOnEnableDelay { get; set; }

    /// <summary>Seconds for the whole text, however long it is; 0 for the usual speed.</summary>
    public float _pFixedDuration { get; set; }

    public bool _pDestroyOnDisable { get; set; }

    /// <summary>On an object that is switched off it starts as soon as that is on.</summary>
    public void Play(float delay)
    {
        _delay = delay;
        _currLength = 0;
        _isPlaying = true;
    }

    /// <summary>The whole text shows from now on.</summary>
    public void Cancel()
    {
        _isPlaying = false;
        _currLength = float.MaxValue;
    }

    protected override void OnCreated() => _textBox = Get<Label>()!;

    protected override void OnEnabled()
    {
        if (_pPlayOnEnabled)
            Play(_pPlayOnEnableDelay);
    }

    protected override void OnDisabled()
    {
        _currLength = 0;
        _isPlaying = false;
        _textBox.VisibleCharacters = int.MaxValue;
        _textBox.Cursor = default;
        if (_pDestroyOnDisable)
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
            _currLength += Clock.UnscaledDelta * (_pFixedDuration > 0 ? length / _pFixedDuration : CHARS_PER_SECOND);
    }

    private void ShowCursor(bool isComplete)
    {
        bool isRevealing = _isPlaying && _delay <= 0 && !isComplete;
        bool isBlinkedOn = Clock.UnscaledTime * CURSOR_BLINK_FREQ % 1 >= 0.5;
        _textBox.Cursor =
            isRevealing && _textBox.AlignX == 0 ? RANDOM_CHARS[SharedRandom.Range(0, RANDOM_CHARS.Length)]
            : isComplete && _pAddCursor && isBlinkedOn ? CURSOR_CHAR
            : default;
        _textBox.CursorAlpha = isRevealing ? RANDOM_CHAR_ALPHA : 1;
    }
}
