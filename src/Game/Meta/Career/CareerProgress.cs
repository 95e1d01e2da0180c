using System.Globalization;
using Quennarvolt.Game.Data.Saving;

namespace Quennarvolt.Game.Meta.Career;

/// <summary>How far somebody is on the road of a season.</summary>
public readonly record struct CareerProgress(int Season, int Notch, int Points)
{
    public static CareerProgress Now
    {
        get
        {
            var road = PilotCareer.Road!;
            return new(PilotCareer.CareerSeasonIdx, road.NotchIndex, road.PointsInNotch);
        }
    }

    /// <summary>Reads the progress from a text; null if that tells of none.</summary>
    public static CareerProgress? Read(string text)
    {
        string[] texts = SeparatedText.Read(text);
        int[] parts = Array.ConvertAll(
            texts,
            static part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : -1
        );
        return parts is [var season, >= 0 and var notch, >= 0 and var points, ..] ? new(season, notch, points) : null;
    }

    public bool IsBefore(CareerProgress other) => Notch < other.Notch || (Notch == other.Notch && Points < other.Points);

    public override string ToString() => SeparatedText.Write([Season, Notch, Points]);
}
