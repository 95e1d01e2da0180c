/*
 * Builds the developer page for cloud messages, which shows the device's token and the last
 * message, and can connect a made-up service to send some. Its state lives in locals of Make that
 * the rows capture. Until Connect has run, the second group offers only that step; afterwards it
 * shows the form for title and text.
 */
using Quennarvolt.Game.DevTools.Menu;
using Quennarvolt.Game.Services.Messages;

namespace Quennarvolt.Content.DevTools.Services;

/// <summary>What the publisher sends to this device.</summary>
internal static class MessagesPage
{
    public static DeveloperPage Make()
    {
        TestMessages? service = null;
        var (title, body) = ("HELLO", "The cups are open");
        string received = "none";
        // Subscribed when the page is made and not when it is opened, so earlier messages are
        // noted as well. Each call of Make adds another handler.
        CloudMessages.Received += message => received = $"{message.Title}: {message.Body}";
        return new(
            "email",
            "Messages",
            () =>
                [
                    new(
                        "The device",
                        new FactRow("Token", static () => CloudMessages.Token.Length > 0 ? CloudMessages.Token : "no service"),
                        new FactRow("Came last", () => received)
                    ),
                    service is null
                        ? new("A service that is made up", new ActionRow("Connect it", Connect) { ChangesPage = true })
                        : new(
                            "A service that is made up",
                            new TextFieldRow("Title", () => title, text => title = text),
                            new TextFieldRow("Text", () => body, text => body = text),
                            new ActionRow("Send it", () => service.Send(new CloudMessage(title, body)))
                        ),
                ]
        );

        // One object goes both to CloudMessages and to the captured variable, so "Send it" uses
        // the very service that is connected.
        void Connect() => CloudMessages.Connect(service = new TestMessages());
    }
}
