using Quennarvolt.Content.Art.People;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Tables.Championship;
using Quennarvolt.Platform.Rendering;

namespace Quennarvolt.Content.Ui;

/// <summary>What is on the cards to collect. Their names tell it: a track, a ship, a team or somebody.</summary>
internal static class CardPictures
{
    /// <summary>The track on a card; null on other cards.</summary>
    public static Track? TrackOn(CardId card) =>
        WordsOf(card) is ["TRACK", var track] ? GameData.Instance.TrackData.GetTrack(Enum.Parse<TrackId>(track)) : null;

    /// <param name="isLarge">Whether the picture fills the screen.</param>
    public static Sprite? PictureOf(CardId card, bool isLarge = false) =>
        WordsOf(card) switch
        {
            ["TRACK", _] => isLarge ? TrackOn(card)!.MergeTrackSelectSprite : TrackOn(card)!.Icon,
            [_, "SHIP", _] when ShipOn(card) is { } ship => isLarge ? ship.ShipRender : ship.IconSprite,
            ["BOSS", var pilot] => CharacterPictures.Of(Enum.Parse<ComicCharacter>(pilot)),
            _ => SignOf(card),
        };

    /// <summary>The sign of the card's page in the collection.</summary>
    public static Sprite? SignOf(CardId card) =>
        WordsOf(card) switch
        {
            ["TRACK", _] => TrackOn(card)!.Icon,
            ["TEAM", var team] => GameData.Instance.GetTeamLogoSprite(Enum.Parse<Team>(team), isMonotone: false),
            [var team, "SHIP", _] => GameData.Instance.GetTeamLogoSprite(Enum.Parse<Team>(team), isMonotone: false),
            // A team's boss comes right after the team.
            ["BOSS", _] => SignOf(card - 1),
            _ => CharacterPictures.Of(ComicCharacter.YSOLT_POSE_01),
        };

    /// <summary>The ship on a card; null on other cards. A team has one in each class.</summary>
    public static Ship? ShipOn(CardId card) =>
        WordsOf(card) is [var team, "SHIP", var number]
            ? Array.Find(
                GameData.Instance.ShipData.Ships,
                ship => $"{ship.Team}" == team && ship.Class == ShipClass.D + int.Parse(number) - 1
            )
            : null;

    /// <summary>The person on a card: a boss, or the guide on cards that show nothing else.</summary>
    public static ComicCharacter? PersonOn(CardId card) =>
        WordsOf(card) switch
        {
            ["BOSS", var pilot] => Enum.Parse<ComicCharacter>(pilot),
            ["TEAM", _] or ["TRACK", _] or [_, "SHIP", _] => null,
            _ => ComicCharacter.YSOLT_POSE_01,
        };

    public static Team TeamOn(CardId card) => Enum.Parse<Team>(WordsOf(card)[1]);

    private static string[] WordsOf(CardId card) => card.ToString().Split('_');
}
