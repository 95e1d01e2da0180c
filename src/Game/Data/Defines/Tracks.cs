namespace GameDefines;

public enum eTrackID
{
    VEXHOLT,
    QUORMANT,
    DRELSPIRE,
    TORVENNA,
    JANDREL,
    NUM_TRACKS,
}

public enum eCupID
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

public enum eLocation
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

public enum ePathType
{
    TRACK_BOUNDS_PRIMARY,
    TRACK_BOUNDS_SECONDARY,
    RACING_LINE_OPTIMAL,
    RACING_LINE_LEFT,
    RACING_LINE_RIGHT,
    DOLLY,
    NUM_TYPES,
}

/// <summary>Which way a path is followed.</summary>
public enum eDirection
{
    FORWARD = 1,
    REVERSE = -1,
}
