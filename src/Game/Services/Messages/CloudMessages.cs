using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Statics;

namespace Quennarvolt.Game.Services.Messages;

/// <summary>Passes on what the publisher sends to this device. The game itself expects nothing, and never waits for it.</summary>
public static class CloudMessages
{
    private const string LogTag = "[CloudMessages] ";

    static CloudMessages() => StaticState.OnReset(static () => Token = "");

    /// <summary>Raised when <see cref="Token"/> is known.</summary>
    public static event Action? Initialised;

    public static event Action<CloudMessage>? Received;

    /// <summary>The publisher needs it to send something to this device alone. Empty as long as no service has told it.</summary>
    public static string Token { get; private set; } = "";

    public static void Connect(IMessagingService service) => service.Initialise(TakeToken, static message => Received.Raise(message));

    private static void TakeToken(string token)
    {
        if (Token.Length > 0)
        {
            Log.Error($"{LogTag}Init.OnTokenReceived: Already received token");
            return;
        }
        Token = token;
        Initialised.Raise();
    }
}
