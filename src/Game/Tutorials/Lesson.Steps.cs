using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Guide;
using Quennarvolt.Game.Ui.Input;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Tutorials;

/// <summary>What lessons are made of. The steps are to be yielded: <c>yield return Press(button);</c></summary>
public abstract partial class Lesson
{
    /// <summary>The trainer speaks, until the player has tapped the last line away.</summary>
    /// <param name="lines">Her pose and the text key.</param>
    protected static IEnumerator Say(params (ComicCharacter Pose, string Text)[] lines)
    {
        ScreenCharacterPopup.ShowYsolt(Array.ConvertAll(lines, static line => new CharacterPopupData.ComicNode(line.Pose, line.Text)));
        yield return Wait.While(static () => ScreenCharacterPopup.Instance is { IsShowing: true });
    }

    /// <summary>A bright place in the dark with the hand on it, the only one that takes touches, until something has happened.</summary>
    protected static IEnumerator PointAt(Component target, Func<bool> until)
    {
        if (until())
            yield break;
        ShowSpotlight(target);
        ShowFinger(target);
        // A target that goes away can't be touched any more.
        yield return Wait.For(() => !target || until());
        CloseFinger();
        CloseSpotlight();
    }

    /// <summary>The same, until the player has pressed the button.</summary>
    protected static IEnumerator Press(Button button)
    {
        bool isPressed = false;
        button.Clicked += OnClicked;
        try
        {
            yield return PointAt(button, () => isPressed);
        }
        finally
        {
            button.Clicked -= OnClicked;
        }

        void OnClicked() => isPressed = true;
    }

    /// <summary>Nothing can be touched meanwhile.</summary>
    protected IEnumerator Pause(float seconds)
    {
        UIInputBlocker.RequestInputBlocked(true, this);
        try
        {
            yield return Wait.Seconds(seconds);
        }
        finally
        {
            UIInputBlocker.RequestInputBlocked(false, this);
        }
    }

    /// <param name="size">Of the bright place, if it isn't the target's own.</param>
    protected static void ShowSpotlight(Component target, Vector2? size = null) => ScreenLayerSpotlight.ShowSpotlight((InterfaceRect)target.Transform, size);

    protected static void CloseSpotlight() => ScreenLayerSpotlight.CloseScreen();

    protected static void ShowFinger(Component target) => ScreenLayerTutorialHand.DoTapAnim(target.Transform);

    protected static void CloseFinger() => ScreenLayerTutorialHand.CloseScreen();

    private static void CloseAll()
    {
        CloseFinger();
        CloseSpotlight();
        ScreenCharacterPopup.CloseScreen();
    }
}
