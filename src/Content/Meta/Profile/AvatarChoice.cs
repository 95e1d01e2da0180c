/*
 * Lays out the avatars from the game data as a grid of buttons below a title. Build reserves the
 * height and hands the group and its tokens to the screen. Token makes each button tell the screen
 * which avatar was tapped, and Draw paints a token by comparing its avatar with the one in the
 * player's profile.
 */
using Quennarvolt.Content.Ui;
using Quennarvolt.Game.Meta.Profile;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Meta.Profile;

/// <summary>The faces of the pilot's page, four in a row.</summary>
internal static class AvatarChoice
{
    private const int Columns = 4;
    private const float TokenSize = 161;
    /// <summary>
    /// Distance between the left edges of neighbours. Dividing what one token leaves by three gaps
    /// makes the fourth end exactly at the right edge.
    /// </summary>
    private const float Step = (KitMenus.Width - TokenSize) / (Columns - 1);

    private static readonly ShapeStyle Ground = ShapeStyle.Gradient(Palette.CardTop, Palette.Ink3, 14, 2, Color.White.WithAlpha(0.3f));

    /// <summary>Adds the faces, which take the place of the numbers after a tap on the camera.</summary>
    public static void Build(InterfaceRect list, ScreenPilotProfile screen)
    {
        string[] avatars = GameData.Instance.ProfileCustomisationData.Avatars;
        const float titleHeight = 58;
        // Rounds up, so that a row that isn't full still gets its height: 9 avatars give (9 + 3) /
        // 4 = 3 rows.
        int rows = (avatars.Length + Columns - 1) / Columns;
        var place = list.Element("Avatars", Place.Sized(KitMenus.Width, titleHeight + rows * Step));
        place.SectionTitle("Title", Place.Top(44), "UI.PROFILE.AVATAR");
        screen.Avatars = place.Object;
        // Fills row by row with whole-number division: index 5 lands in column 1 and row 1.
        screen.AvatarTokens =
        [
            .. avatars.Select(
                (avatar, i) =>
                    Token(place, screen, avatar, Place.At(i % Columns * Step, titleHeight + i / Columns * Step, TokenSize, TokenSize))
            ),
        ];
    }

    private static DrawnElement Token(InterfaceRect grid, ScreenPilotProfile screen, string avatar, Place place)
    {
        var button = grid.Button(avatar, place, ShapeStyle.Plain(Color.Clear), () => screen.OnAvatarTokenSelected(avatar)).WithSound();
        var token = button.Object.Add<DrawnElement>();
        // The choice is read anew on each drawing, so tokens must be redrawn after the avatar
        // changes to move the mark.
        token.Draw = room => Draw(room, avatar);
        return token;
    }

    private static void Draw(InterfaceRect room, string avatar)
    {
        bool isChosen = avatar == PlayersProfile.AvatarId;
        var card = room.Decoration("Card", Place.Fill(), isChosen ? Styles.Card(Palette.Player, 14) : Ground);
        // Dims the faces that aren't chosen to 65 % of their brightness.
        card.Image("Picture", Place.Fill(4), ProfileCustomisationData.GetAvatar(avatar, isSmall: true)).Color = isChosen
            ? Color.White
            : new Color(0.65f, 0.65f, 0.65f, 1);
        if (isChosen)
            card.CheckMark(Place.TopRight(-8, -8, 44, 44));
    }
}
