using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Services.Downloads;

/// <summary>Downloads text from a server that can read scrambled forms. Long texts don't hold up the game.</summary>
/// <param name="scramblingKey">The key for <see cref="TextScrambler"/>, which the server knows, too.</param>
public sealed class ScrambledDownload(string address, string scramblingKey = TextScrambler.DefaultKey) : TextDownload(address)
{
    private FormField[]? _scrambledForm;
    private string? _plainAnswer;

    /// <summary>The server scrambles its answer with the same key. Any other answer is refused.</summary>
    public bool IsAnswerScrambled { get; init; }

    protected override IReadOnlyList<FormField> SentForm => _scrambledForm ?? Form;

    protected override Wait? PreProcessRequest()
    {
        if (Form.Any(static field => field is { IsScrambled: true, Key.Length: 0 }))
            throw new InvalidOperationException("A scrambled field needs a name");
        _scrambledForm = null;
        FormField.ScrambleLater(Form, scramblingKey, form => _scrambledForm = form);
        return Wait.For(() => _scrambledForm is not null);
    }

    protected override Wait? PostProcessResponse(byte[] file)
    {
        if (!IsAnswerScrambled)
            return null;
        _plainAnswer = null;
        string answer = Decode(file);
        // Unscrambling skips other letters, and would make nonsense of anything else, such as the sign-in page of a hotel's network.
        if (!answer.All(letter => scramblingKey.Contains(letter) || char.IsWhiteSpace(letter)))
            return null;
        bool isRead = false;
        TextScrambler.UnscrambleLater(answer, scramblingKey, plain => (_plainAnswer, isRead) = (plain, true));
        return Wait.For(() => isRead);
    }

    protected override bool TryRead(byte[] file)
    {
        if (!IsAnswerScrambled)
            return base.TryRead(file);
        Text = _plainAnswer;
        return _plainAnswer is not null;
    }
}
