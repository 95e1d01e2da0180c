using Quennarvolt.Game.Actors.Ships;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Data.Saving;
using Quennarvolt.Game.Services.Accounts;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;

namespace Quennarvolt.Game.Meta.Profile;

/// <summary>The player's name and face in the game.</summary>
public static class PlayersProfile
{
    public const int LongestName = 14;

    /// <summary>The id of the face that comes from an account elsewhere.</summary>
    public const string AvatarOfAccount = "social_avatar";

    private static readonly Saved<string> _name = Saved.Text("CU_NAME");
    private static readonly Saved<string> _avatarId = Saved.Text("CU_AVATARID");

    public static event Action? Changed;

    /// <summary>Players who have chosen no name have that of an account elsewhere, if there is one. An empty name is ignored.</summary>
    public static string Name
    {
        get =>
            Account
                .Connected.Select(static account => account.Service.UserName)
                .Prepend(_name.Value)
                .Select(Clean)
                .FirstOrDefault(static name => name.Length > 0)
            ?? LocalisedTexts.Instance.GetString("TEXT_NEW_RACER");
        set
        {
            if (Clean(value) is not { Length: > 0 } name)
                return;
            _name.Value = name;
            Changed.Raise();
        }
    }

    /// <summary>Players who have chosen no face have that of an account elsewhere, if there is one.</summary>
    public static string AvatarId
    {
        get => Data.FindAvatar(_avatarId.Value) ?? (AccountPicture.Face is null ? Data.AvatarIdDefault : AvatarOfAccount);
        set
        {
            _avatarId.Value = value;
            Changed.Raise();
        }
    }

    public static PilotCard Card => new(Name, ProfileCustomisationData.GetAvatar(AvatarId));

    private static ProfileCustomisationData Data => GameData.Instance.ProfileCustomisationData;

    /// <summary>Whether anything is left of the text as a name.</summary>
    public static bool IsName(string text) => Clean(text).Length > 0;

    public static void Watch()
    {
        AccountPicture.Changed += static () =>
        {
            if (AccountPicture.Face is { } face)
                ProfileCustomisationData.AddAvatar(AvatarOfAccount, face);
            Changed.Raise();
        };
        Account.SignedIn += static service =>
        {
            Name = service.UserName;
            if (service.HasPicture)
                AvatarId = AvatarOfAccount;
        };
    }

    /// <summary>Removes marks: the name stands within other texts, whose looks they would change. Pictures among its letters go, too.</summary>
    private static string Clean(string name)
    {
        string plain = string.Concat(
                name.Where(static letter => letter is not ('<' or '>') && !char.IsControl(letter) && !char.IsSurrogate(letter))
            )
            .Trim();
        return plain.Length <= LongestName ? plain : plain[..LongestName].TrimEnd();
    }
}
