using Quennarvolt.Game.Services.Accounts;

namespace Quennarvolt.Content.Meta.Profile;

/// <summary>At a network that doesn't exist, for people who look at screens.</summary>
internal sealed class SampleAccount : IAccountService
{
    public string Name => "ORBIT";

    public bool IsSignedIn { get; private set; }

    public string UserName => IsSignedIn ? "Maren" : "";

    public void SignIn(bool mayAsk, Action onOver)
    {
        IsSignedIn = true;
        onOver();
    }

    public void SignOut() => IsSignedIn = false;
}
