using System.Numerics;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Content.Tutorials.Comics;

/// <summary>Captions and balloons that are as large as their words need in the player's language.</summary>
internal static class ComicWords
{
    /// <summary>Distance of a caption from the panel's edges.</summary>
    private const float CaptionInset = 12;

    private const float CaptionLetter = 12.4f;
    private const float CaptionLine = 30;
    private const int LettersInCaption = 50;

    /// <summary>Room in a line for the word that may not fit into the one before.</summary>
    private const int LettersToSpare = 5;

    private static readonly Vector2 CaptionBorder = new(34, 18);

    /// <summary>Room beside a caption in the last panel, for the sign that leads on.</summary>
    private const float RoomForNext = 52;

    /// <summary>Least distance of a balloon from the panel's sides.</summary>
    private const float BalloonInset = 6;

    private const float NarrowestBalloon = 130;

    /// <summary>Shares of a balloon's width and height that its words can fill, because it is round.</summary>
    private static readonly Vector2 RoomInBalloon = new(0.8f, 0.74f);

    /// <summary>Adds a caption in the upper left corner, or in the lower one.</summary>
    public static void Tell(this InterfaceRect panel, string key, bool isBelow = false)
    {
        int letters = LocalisedTexts.Of(key).Length;
        float room = panel.Width - 2 * CaptionInset - (isBelow ? RoomForNext : 0);
        int lines = Math.Max(1, (int)MathF.Ceiling(letters / MathF.Min(LettersInCaption, room / CaptionLetter)));
        float longestLine = letters / (float)lines + (lines > 1 ? LettersToSpare : 0);
        float width = MathF.Min(room, longestLine * CaptionLetter + CaptionBorder.X);
        float height = lines * CaptionLine + CaptionBorder.Y;
        panel.Caption(
            isBelow ? Place.BottomLeft(CaptionInset, CaptionInset, width, height) : Place.At(CaptionInset, CaptionInset, width, height),
            key
        );
    }

    /// <summary>Adds a balloon.</summary>
    /// <param name="middle">Middle of the balloon, from the panel's upper left corner.</param>
    /// <param name="mouth">Mouth of the speaker, from the same corner.</param>
    /// <param name="size">Size of the letters.</param>
    public static void Says(this InterfaceRect panel, string key, Vector2 middle, Vector2 mouth, float size = 27)
    {
        int letters = LocalisedTexts.Of(key).Length;
        int lines = letters switch
        {
            < 14 => 1,
            < 34 => 2,
            < 60 => 3,
            _ => 4,
        };
        float width = MathF.Max(NarrowestBalloon, (letters / (float)lines + 4) * size * 0.62f / RoomInBalloon.X);
        float height = (lines * size * 1.15f + 14) / RoomInBalloon.Y;
        float nearestToSide = width / 2 + BalloonInset;
        middle.X = Math.Clamp(middle.X, nearestToSide, MathF.Max(nearestToSide, panel.Width - nearestToSide));
        panel.Balloon(key, Place.At(middle.X - width / 2, middle.Y - height / 2, width, height), mouth - middle, key, size);
    }
}
