namespace Quennarvolt.Game.Services.Messages;

/// <summary>For developers: brings the messages that they write themselves.</summary>
public sealed class TestMessages : IMessagingService
{
    private Action<CloudMessage> _onMessage = static _ => { };

    public void Initialise(Action<string> onToken, Action<CloudMessage> onMessage)
    {
        _onMessage = onMessage;
        onToken("test-device");
    }

    public void Send(CloudMessage message) => _onMessage(message);
}
