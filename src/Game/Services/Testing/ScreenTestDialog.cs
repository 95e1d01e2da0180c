using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Game.Ui.Screens;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Services.Testing;

/// <summary>Takes the place of an outside service's window. Only developers see it, so its texts are English.</summary>
public sealed class ScreenTestDialog : ScreenBase<ScreenTestDialog>
{
    public Label TitleText = null!;
    public Label MessageText = null!;

    /// <summary>One button for each of <see cref="Answers"/>.</summary>
    public DrawnElement Buttons = null!;

    private Action? _onAnswered;

    public IReadOnlyList<TestAnswer> Answers { get; private set; } = [];

    /// <summary>The back button does nothing, because the window needs an answer.</summary>
    protected override Action BackAction => static () => { };

    public void Ask(string title, string message, params IReadOnlyList<TestAnswer> answers) =>
        ShowInTurn(() =>
        {
            (TitleText.Text, MessageText.Text, Answers) = (title, message, answers);
            Buttons.Redraw();
            ScreenStack.Instance.ShowOverAll(this);
        });

    public void OnAnswerButton(TestAnswer answer)
    {
        if (!IsShowing || IsLeaving)
            return;
        _onAnswered = answer.Do;
        EndFlow();
    }

    /// <summary>Blocks the rest of the game until there is an answer.</summary>
    protected override void OnShowScreen()
    {
        base.OnShowScreen();
        UIInputBlocker.RequestInputFree(true, this);
    }

    protected override void OnExitScreen()
    {
        base.OnExitScreen();
        UIInputBlocker.RequestInputFree(false, this);
        var onAnswered = _onAnswered;
        _onAnswered = null;
        onAnswered?.Invoke();
    }
}

public sealed record TestAnswer(string Name, Action Do);
