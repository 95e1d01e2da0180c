/*
 * Holds a fixed table that pairs an id with a PersonDesign for each face. It is pure data:
 * PersonBuilder.Build makes a mesh from a design when given one. The four numbers of an entry are
 * the colours of skin, hair, suit and trim, in that order, and the braces set only what differs
 * from the defaults of PersonDesign. No entry sets Holds, Stance or Lean, so all of them have
 * empty hands, hanging arms and an upright head, and are told apart by colours, hair, headwear,
 * beard, glasses, scarf, mood and turn.
 */
using System.Numerics;

namespace Quennarvolt.Content.Art.People;

/// <summary>
/// The faces that players can choose. Of the others only the pilots in the table of an event look like that, and none of them like the
/// player, who never meets a double.
/// </summary>
internal static class PilotFaces
{
    /// <summary>
    /// Ids run from PILOT_02 to PILOT_22 without a gap, so PILOT_02 has index 0 and an index is the
    /// number less 2. What an entry leaves out falls back to the first value of its enum: PILOT_06
    /// names no Cut and no Mood, so it gets Short and Friendly. A new first value in those enums
    /// would change such faces. Turn stays within -16 to 14 degrees. PILOT_19 is the only one with
    /// another Build, 1.1, which widens the head by a tenth, and PILOT_22 the only one with a Gaze:
    /// 0.5 moves its pupils aside by 0.5 * 0.075 = 0.0375.
    /// </summary>
    public static readonly (string Id, PersonDesign Design)[] All =
    [
        (
            "PILOT_02",
            new(0xF4D0B0, 0xC2452A, 0x12818F, 0xFFE27A)
            {
                Cut = HairCut.Tail,
                Hat = Headwear.Cap,
                Turn = 10,
            }
        ),
        (
            "PILOT_03",
            new(0xE0A377, 0x2A2F3C, 0xFF7A1A, 0xF4F6FA)
            {
                Cut = HairCut.Quiff,
                HasGlasses = true,
                Turn = -12,
            }
        ),
        (
            "PILOT_04",
            new(0x6B3F2A, 0x1C1A22, 0xA24BFF, 0xFFF27E)
            {
                Cut = HairCut.Bob,
                Hat = Headwear.Headphones,
                Mood = Mood.Delighted,
                Turn = 8,
            }
        ),
        (
            "PILOT_05",
            new(0xF2C6A0, 0x5A3420, 0x2E62B8, 0xFFC23A)
            {
                Cut = HairCut.Curls,
                Hat = Headwear.Goggles,
                Turn = -8,
            }
        ),
        (
            "PILOT_06",
            new(0x9C6240, 0x1C1A22, 0x22C976, 0xF4F6FA)
            {
                Hat = Headwear.Beanie,
                Beard = Beard.Full,
                Turn = 12,
            }
        ),
        (
            "PILOT_07",
            new(0xF6DCC8, 0xF4DE7A, 0xE2184D, 0xF4F6FA)
            {
                Cut = HairCut.Spikes,
                HasScarf = true,
                Mood = Mood.Sly,
                Turn = -14,
            }
        ),
        (
            "PILOT_08",
            new(0xC98A5E, 0x2E1E1A, 0xFFC21A, 0x5B2A9E)
            {
                Cut = HairCut.Bun,
                HasGlasses = true,
                Mood = Mood.Laughing,
                Turn = 10,
            }
        ),
        (
            "PILOT_09",
            new(0xEAC0A0, 0xAEB6C6, 0x1B2E6B, 0xFF7A1A)
            {
                Cut = HairCut.Bob,
                HasScarf = true,
                HasGlasses = true,
                Turn = -10,
            }
        ),
        (
            "PILOT_10",
            new(0x8A5636, 0x7A3B1E, 0xFF4FA0, 0x14181F)
            {
                Cut = HairCut.Curls,
                Beard = Beard.Full,
                Mood = Mood.Laughing,
                Turn = 6,
            }
        ),
        (
            "PILOT_11",
            new(0xF8DCC6, 0x35B6FF, 0x14181F, 0x02DFF9)
            {
                Cut = HairCut.Spikes,
                Hat = Headwear.Headphones,
                Turn = -16,
            }
        ),
        (
            "PILOT_12",
            new(0xE4AC88, 0x8A4A22, 0x6D7B3A, 0xFFC23A)
            {
                Hat = Headwear.Cap,
                Beard = Beard.Moustache,
                Mood = Mood.Calm,
                Turn = 14,
            }
        ),
        (
            "PILOT_13",
            new(0x7A4A30, 0x241A1A, 0xF5F0F6, 0xE2184D)
            {
                Cut = HairCut.Tail,
                Hat = Headwear.Goggles,
                Mood = Mood.Winking,
                Turn = -6,
            }
        ),
        (
            "PILOT_14",
            new(0xF4D2B8, 0xE8B23A, 0x5B2A9E, 0xC8FF2E)
            {
                Cut = HairCut.Bun,
                HasScarf = true,
                Mood = Mood.Delighted,
                Turn = 10,
            }
        ),
        (
            "PILOT_15",
            new(0xD89A70, 0xDDE2EA, 0x0FB5AE, 0x1746C8)
            {
                Cut = HairCut.Bald,
                Hat = Headwear.Goggles,
                Beard = Beard.Full,
                Turn = -10,
            }
        ),
        ("PILOT_16", new(0xC48E66, 0xA24BFF, 0x59647A, 0xFFF27E) { Cut = HairCut.Quiff, Turn = 12 }),
        (
            "PILOT_17",
            new(0x5A3524, 0x1C1A22, 0x1746C8, 0xFF7A1A)
            {
                Cut = HairCut.Bald,
                Hat = Headwear.Headphones,
                Mood = Mood.Laughing,
                Turn = -12,
            }
        ),
        (
            "PILOT_18",
            new(0xF2C8A6, 0x22C976, 0xFF6A2B, 0xF4F6FA)
            {
                Cut = HairCut.Bob,
                Hat = Headwear.Beanie,
                Turn = 8,
            }
        ),
        (
            "PILOT_19",
            new(0xE8AE86, 0x5A3420, 0xF4F6FA, 0x12818F)
            {
                Beard = Beard.Full,
                HasGlasses = true,
                Mood = Mood.Calm,
                Build = 1.1f,
                Turn = -8,
            }
        ),
        (
            "PILOT_20",
            new(0xB07848, 0x2A1A14, 0xD80F24, 0xFFC23A)
            {
                Cut = HairCut.Curls,
                Hat = Headwear.Cap,
                Mood = Mood.Winking,
                Turn = 10,
            }
        ),
        (
            "PILOT_21",
            new(0xF6DCC8, 0xB4521E, 0x7B2BE0, 0xFFFFFF)
            {
                Cut = HairCut.Quiff,
                Beard = Beard.Moustache,
                HasScarf = true,
                Turn = -12,
            }
        ),
        (
            "PILOT_22",
            new(0x9C6240, 0xE6EBF4, 0x02A0C8, 0xFF4FA0)
            {
                Cut = HairCut.Tail,
                Mood = Mood.Sly,
                Gaze = new Vector2(0.5f, 0.1f),
                Turn = 14,
            }
        ),
    ];
}
