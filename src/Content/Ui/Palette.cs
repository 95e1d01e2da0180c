using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Ui;

/// <summary>The colours of the interface by their roles. Screens use these names; a literal colour is one that a single thing has.</summary>
public static class Palette
{
    public static readonly Color Ink = Color.Hex(0x0A0F1F);
    public static readonly Color Ink2 = Color.Hex(0x131B35);
    public static readonly Color Ink3 = Color.Hex(0x223058);

    public static readonly Color Paper = Color.White;
    public static readonly Color Paper2 = Color.Hex(0xE3E9F4);
    public static readonly Color Paper3 = Color.Hex(0xBECADF);

    public static readonly Color PanelTop = Color.Hex(0x2C3F78);
    public static readonly Color PanelBottom = Color.Hex(0x17213F);
    public static readonly Color PanelLine = Color.Hex(0x5873BC);
    public static readonly Color MenuTop = Color.Hex(0x2B3F7C);

    /// <summary>Upper colours of cards, tiles and rows on a panel, from light to dark. Their lower ones are inks.</summary>
    public static readonly Color CardTop = Color.Hex(0x4A61A4);
    public static readonly Color TileTop = Color.Hex(0x3D5290);
    public static readonly Color RowTop = Color.Hex(0x1D2A56);

    /// <summary>Upper colour of what can't be pressed now, or asks for no attention.</summary>
    public static readonly Color OffTop = Color.Hex(0x52628E);

    /// <summary>Colour of sentences on dark ground.</summary>
    public static readonly Color Body = Color.Hex(0xC4D2F0);
    public static readonly Color Mute = Color.Hex(0x8D9BBD);

    /// <summary>Colour of "act here": primary buttons, the active tab, badges.</summary>
    public static readonly Color Hot = Color.Hex(0xE2184D);
    public static readonly Color HotTop = Color.Hex(0xFF5A4A);
    public static readonly Color HotEdge = Color.Hex(0x8E0B33);

    /// <summary>Colour of buttons that buy and confirm.</summary>
    public static readonly Color Good = Color.Hex(0x22C976);
    public static readonly Color GoodTop = Color.Hex(0x4BE695);
    public static readonly Color GoodEdge = Color.Hex(0x0C7A4A);

    public static readonly Color Player = GameColors.Player;
    public static readonly Color PlayerTop = Color.Hex(0x35B6FF);
    public static readonly Color Opponent = GameColors.Opponent;
    public static readonly Color OpponentTop = Color.Hex(0xFF6AA8);

    /// <summary>Colour of information, and of ships in play.</summary>
    public static readonly Color Cyan = Color.Hex(0x02DFF9);

    /// <summary>Colour of offers and boosts.</summary>
    public static readonly Color Amber = Color.Hex(0xFFB020);

    public static readonly Color Coin = GameColors.Coins;
    public static readonly Color Gem = GameColors.Gems;
    public static readonly Color Shard = Color.Hex(0xFF2AB8);

    /// <summary>Grounds of cards that carry nothing but coins, gems or shards.</summary>
    public static readonly Color CoinGround = Color.Hex(0xF0A81E);
    public static readonly Color GemGround = Color.Hex(0x2F54D8);
    public static readonly Color ShardGround = Color.Hex(0xD92A9A);

    /// <summary>Ground of cards for everything that is neither money nor rare, such as boosts.</summary>
    public static readonly Color ThingGround = Color.Hex(0x00A3C4);

    /// <summary>
    /// Colours from plain to precious, for things that have no rarity of their own; rarities have their colours in the tables.
    /// </summary>
    public static readonly Color[] Rarity =
    [
        Color.Hex(0x8398BC),
        Color.Hex(0x22C976),
        Color.Hex(0x1E9BFF),
        Color.Hex(0xA24BFF),
        Color.Hex(0xFFAA1E),
    ];

    /// <summary>The colour mixed with white; its alpha stays.</summary>
    public static Color Lighter(this Color color, float share) => Color.Lerp(color, Color.White, share).WithAlpha(color.A);

    /// <summary>The colour mixed with black; its alpha stays.</summary>
    public static Color Darker(this Color color, float share) => Color.Lerp(color, Color.Black, share).WithAlpha(color.A);

    /// <summary>A stronger, darker tone of the same colour; the alpha stays.</summary>
    public static Color Deeper(this Color color, float share) => Color.Lerp(color, color * color, share).WithAlpha(color.A);
}
