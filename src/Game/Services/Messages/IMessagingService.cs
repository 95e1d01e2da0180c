namespace Quennarvolt.Game.Services.Messages;

/// <summary>A message that the publisher has sent to this device.</summary>
public sealed record CloudMessage(string Title, string Body);

/// <summary>Brings the publisher's messages to players' devices. Its answers have to come on the game's thread.</summary>
public interface IMessagingService
{
    /// <summary>Called once, before the game expects any message.</summary>
    /// <param name="onToken">Gets the token by which the service knows this device, as soon as there is one. That may take any time.</param>
    /// <param name="onMessage">Gets each message that arrives.</param>
    void Initialise(Action<string> onToken, Action<CloudMessage> onMessage);
}
