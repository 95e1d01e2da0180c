using System.Collections;
using System.Numerics;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Tweens;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Results;

/// <summary>Deals the cards with their faces up, turns them over, gathers and mixes them, and deals them again.</summary>
public sealed partial class ScreenRewardBoard
{
    private const float Stagger = 0.03f;
    private const float LookSeconds = 1;

    /// <summary>The distance between two cards of a stack.</summary>
    private const float StackStep = 2.5f;

    /// <summary>The places of the grid in their order. Each holds the card that lies there.</summary>
    private InterfaceRect[] _places = [];

    private InterfaceRect MiddlePlace => _places[_places.Length / 2];

    protected override void OnInitialise()
    {
        base.OnInitialise();
        _placeInFront = PickedPlace.LocalPosition;
        _places = Array.ConvertAll(Cards, static card => card.Rect.ParentRect!);
        // Cards that leave the stack in the middle pass above it.
        MiddlePlace.SiblingIndex = 0;
    }

    private IEnumerator ShowAndMix()
    {
        // The first card lies on top.
        for (int i = Cards.Length - 1; i >= 0; i--)
        {
            Cards[i].Rect.SetParent(MiddlePlace, keepWorldPose: false);
            Cards[i].Rect.AnchoredPosition = new Vector2(StackStep * (Cards.Length / 2f - i));
            Cards[i].Show(isOpen: false);
        }
        yield return Wait.While(() => IsTweening);
        yield return Tweening.Fade(Blackout, InOrOut.Out, FadeSeconds);
        Blackout.SetActive(false);
        yield return Wait.Seconds(LookSeconds);
        yield return ForAll((card, i) => StartRoutine(LayOut(card, i)));
        yield return Wait.Seconds(LookSeconds);
        yield return ForAll((card, i) => StartRoutine(Gather(card, i)));
        Cards.Shuffle();
        yield return ForAll((card, i) => card.MoveTo(_places[i]));
        yield return ShowTaken();
        IsIntroSequenceRunning = false;
        AwaitPick();
    }

    /// <summary>Turns over what the player has taken before the game ended.</summary>
    private Wait ShowTaken()
    {
        foreach (var card in Cards)
            if (Deal.WasTaken(card.Number))
                card.Flip();
        return Wait.For(() => Array.TrueForAll(Cards, card => card.IsOpen || !Deal.WasTaken(card.Number)));
    }

    private IEnumerator LayOut(ScreenRewardBoardCard card, int place)
    {
        // Until it is its turn, a card keeps its place in the stack.
        yield return Wait.Seconds(place * Stagger);
        yield return card.MoveTo(_places[place]);
        card.Glow();
        yield return card.Flip();
    }

    private IEnumerator Gather(ScreenRewardBoardCard card, int place)
    {
        yield return card.Flip(place * Stagger);
        yield return card.MoveTo(MiddlePlace);
        yield return card.Wiggle(SharedRandom.OnUnitCircle, SharedRandom.Range(0, 0.5f));
    }

    /// <summary>Makes a move with every card, and ends when the last one is done.</summary>
    private Wait ForAll(Func<ScreenRewardBoardCard, int, Routine> move)
    {
        var moves = Cards.Select(move).ToArray();
        return Wait.For(() => Array.TrueForAll(moves, static move => move.IsOver));
    }
}
