namespace Quennarvolt.Game.Data.Defines;

public enum TrackId
{
    VEXHOLT,
    QUORMANT,
    DRELSPIRE,
    TORVENNA,
    JANDREL,
    NUM_TRACKS,
}

public enum CupId
{
    VEXHOLT_1,
    QUORMANT_1,
    DRELSPIRE_1,
    TORVENNA_1,
    JANDREL_1,
    VEXHOLT_2,
    QUORMANT_2,
    DRELSPIRE_2,
    TORVENNA_2,
    JANDREL_2,
    VEXHOLT_3,
    QUORMANT_3,
    NUM_CUPS,
}

public enum Location
{
    WALES,
    USA,
    GREENLAND,
    ITALY,
    AUSTRALIA,
    BRAZIL,
    CHINA,
    CHINA_FINLAND,
    EUROPE,
    FRANCE,
    GERMANY,
    JAPAN,
    MALAYSIA,
    PACIFIC_ISLANDS,
    RUSSIA,
    SOUTH_AFRICA,
    SWEDEN,
    UAE,
    UK,
    UNKNOWN,
    AFRICAN_UNION,
}

/// <summary>Along a track or against it. The values are factors for distances.</summary>
public enum Direction
{
    Forward = 1,
    Reverse = -1,
}

/// <summary>The purpose of a path.</summary>
public enum PathType
{
    /// <summary>The lap.</summary>
    TrackBoundsPrimary,

    /// <summary>A road that branches off the lap.</summary>
    TrackBoundsSecondary,
    RacingLineOptimal,
    RacingLineLeft,
    RacingLineRight,

    /// <summary>The rail of a camera.</summary>
    Dolly,
    NumTypes,
}

/// <summary>What every track has once. Races are held on these stretches, and they carry names in the texts.</summary>
public enum Stretch
{
    Straight,
    Bend,
    Hairpin,
    S,
    Chicane,
    Slalom,
    Bottleneck,
    Slope,
    Jump,
    Loop,
}
