/*
 * Works the card popup by keys alone: Left, when held, turns the card, Down leaves it and Confirm
 * presses the button that closes the popup. Dispose also fails a test whose host has met problems.
 */
using Quennarvolt.Content;
using Quennarvolt.Game.Meta.Cards;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Input;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Tests.Ui;

public sealed class TurnableTests : IDisposable
{
    private readonly HeadlessHost _host = new(GameContent.RegisterWithGalleries);

    public void Dispose()
    {
        Assert.Empty(_host.Problems);
        _host.Dispose();
    }

    [Fact]
    public void A_held_key_turns_a_card_to_its_back_and_another_leads_on_to_the_button()
    {
        Scenes.Load("ScreenCardPopup");
        _host.Advance(3);
        var card = ScreenCardPopup.Instance!.CardModelViewer;
        Assert.True(card.IsFrontSeen);
        _host.Press(Key.Left, seconds: 0.9);
        // Lets the turn come to rest before the side is read.
        _host.Advance(1);
        Assert.False(card.IsFrontSeen);

        _host.Press(Key.Down);
        _host.Press(Key.Confirm);
        _host.Advance(1);
        // The popup closes only if Down has moved the focus from the card to the button.
        Assert.False(ScreenCardPopup.Instance.IsShowing);
    }
}
