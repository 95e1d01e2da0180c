using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Services.Accounts;

/// <summary>
/// What a service tells of the player and the player's friends. Later runs ask for the same again, until the player signs out.
/// </summary>
public sealed class SocialInfo
{
    private const string LogTag = "[FacebookFacade] ";

    private readonly IAccountService _service;
    private readonly Saved<bool> _wantsUserInfo;
    private readonly Saved<bool> _wantsFriends;

    private IReadOnlyDictionary<string, string>? _userInfo;

    /// <summary>How often everything was forgotten. Answers to questions from before that are of no use.</summary>
    private int _timesForgotten;

    internal SocialInfo(IAccountService service)
    {
        _service = service;
        _wantsUserInfo = Saved.Bool($"FacFac_WUIOL_{service.ShortName}", ofDevice: true);
        _wantsFriends = Saved.Bool($"FacFac_WFLOL_{service.ShortName}", ofDevice: true);
    }

    /// <summary>A service has answered, whether or not it told anything.</summary>
    public static event Action? Refreshed;

    public string UserName => GetUserInfo("name", "no user");

    /// <inheritdoc cref="IAccountService.AccessToken"/>
    public string AccessToken { get; private set; } = "";

    /// <summary>The ids of the player's friends. Null before somebody has asked for them, and if the service doesn't tell them.</summary>
    public IReadOnlyList<string>? Friends { get; private set; }

    /// <summary>The ids of all friends, with commas between them.</summary>
    public string FriendsCsv => string.Join(',', Friends ?? []);

    /// <param name="infoKey">Such as "id", "name", "first_name", "last_name" and "email".</param>
    /// <param name="defaultValue">What is returned if the service has told nothing of that.</param>
    public string GetUserInfo(string infoKey, string defaultValue = "") => _userInfo?.GetValueOrDefault(infoKey) ?? defaultValue;

    /// <param name="onOver">Called in any case.</param>
    public void RefreshUserInfo(Action? onOver = null)
    {
        _userInfo = null;
        _service.GetUserInfo(Expect<IReadOnlyDictionary<string, string>>(info => _userInfo = info, onOver));
    }

    /// <inheritdoc cref="RefreshUserInfo"/>
    public void RefreshFriends(Action? onOver = null)
    {
        Friends = null;
        _service.GetFriends(Expect<IReadOnlyList<string>>(friends => Friends = friends, onOver));
    }

    /// <summary>Says what the service is asked for whenever the player is signed in.</summary>
    internal void Want(bool userInfo, bool friends) => (_wantsUserInfo.Value, _wantsFriends.Value) = (userInfo, friends);

    /// <summary>Takes the new token, and asks for what is wanted, one after the other.</summary>
    /// <inheritdoc cref="RefreshUserInfo"/>
    internal void RefreshWanted(Action? onOver = null)
    {
        AccessToken = _service.AccessToken;
        if (_wantsUserInfo.Value)
            RefreshUserInfo(GoOn);
        else
            GoOn();

        void GoOn()
        {
            if (_wantsFriends.Value)
                RefreshFriends(onOver);
            else
                onOver?.Invoke();
        }
    }

    internal void Forget()
    {
        _timesForgotten++;
        (_userInfo, Friends, AccessToken) = (null, null, "");
        Want(userInfo: false, friends: false);
    }

    /// <returns>What the service has to call with the answer or, if it has none, with the reason.</returns>
    private Action<T?, string> Expect<T>(Action<T> keep, Action? onOver)
        where T : class
    {
        int timesForgotten = _timesForgotten;
        return (answer, error) =>
        {
            if (timesForgotten == _timesForgotten)
            {
                if (answer is not null)
                    keep(answer);
                else if (error.Length > 0)
                    Log.Error(LogTag + error);
                else
                    Log.Warning(LogTag + "Unexpected response data");
                Refreshed.Raise();
            }
            onOver?.Invoke();
        };
    }
}
