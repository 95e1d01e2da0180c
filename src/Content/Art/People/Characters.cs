/*
 * Maps each speaking character to the design from which a figure is built. The guide's entries are
 * altered copies of one shared design, while the others are written out with their own four
 * colours and only the traits they need. CharacterPictures walks through the whole enum and asks
 * for the design when a picture is taken. It then replaces the stance, so the arms and legs chosen
 * here don't show in those pictures, while mood, turn, lean and headgear are passed on as they
 * stand.
 */
using Quennarvolt.Game.Data.Defines;
using static Quennarvolt.Content.Art.People.ArmPose;

namespace Quennarvolt.Content.Art.People;

/// <summary>How everybody looks and stands who speaks in the game.</summary>
internal static class Characters
{
    /// <summary>
    /// The base for all ten entries of the guide and the answer for characters without an entry.
    /// Each entry copies it using "with", which leaves this instance as it is. None of them sets
    /// the colours, cut or hat, so a change here shows in every pose at once: bun and goggles stay
    /// on even when she jumps. What belongs to a single pose has to go into its entry below.
    /// </summary>
    private static readonly PersonDesign Ysolt = new(0xA86A44, 0xE6EBF4, 0x12818F, 0xFFC23A) { Cut = HairCut.Bun, Hat = Headwear.Goggles };

    /// <summary>
    /// A character without an entry gets the plain guide instead of an error, so a forgotten one
    /// shows up as her picture under the other's name. A new enum member needs only an entry here,
    /// as the pictures are registered from the enum. Traits left out keep the defaults of
    /// PersonDesign. In the pictures both arms hang, but the second is held up when Holds isn't
    /// None: PLINTO's BehindHead and Showing become Hanging and HoldingUp, so his spanner stays in
    /// view. Bare pose names come from ArmPose, and "Raised with" alters a copy, not the shared
    /// pose.
    /// </summary>
    public static PersonDesign Of(ComicCharacter character) =>
        character switch
        {
            // The guide tells something over a cup of tea, explains how something works, praises, has a plan, has seen something, isn't sure.
            ComicCharacter.YSOLT_POSE_01 => Ysolt with { Holds = InHand.Mug, Turn = 10, Stance = new(OnHip, Holding) },
            ComicCharacter.YSOLT_POSE_02 => Ysolt with { Turn = -12, Gaze = new(0.4f, 0.3f), Stance = new(OnHip, PointingUp) },
            ComicCharacter.YSOLT_POSE_03 => Ysolt with { Mood = Mood.Winking, Turn = 8, Lean = -6, Stance = new(OnHip, ThumbUp) },
            ComicCharacter.YSOLT_POSE_04 => Ysolt with
            {
                Mood = Mood.Sly,
                Turn = -14,
                Lean = 7,
                Gaze = new(0.8f, 0.1f),
                Stance = new(Folded, AtChin),
            },
            ComicCharacter.YSOLT_POSE_05 => Ysolt with
            {
                Mood = Mood.Surprised,
                Turn = 4,
                Gaze = new(0, 0.5f),
                Stance = Stance.Both(AtCheek),
            },
            ComicCharacter.YSOLT_POSE_06 => Ysolt with
            {
                Mood = Mood.Worried,
                Turn = -16,
                Lean = 6,
                Gaze = new(-0.8f, -0.2f),
                Stance = new(OnHip, BehindHead),
            },
            ComicCharacter.YSOLT_ROUND_WELCOME => Ysolt with { Mood = Mood.Delighted, Turn = 6, Lean = -5, Stance = new(Hanging, Waving) },
            ComicCharacter.YSOLT_LARGE_JUMPING => Ysolt with
            {
                Mood = Mood.Delighted,
                Holds = InHand.Spanner,
                Lean = -4,
                Stance = new(Raised, Raised with { Shape = HandShape.Fist }) { Legs = LegPose.Jumping },
            },
            ComicCharacter.YSOLT_SMALL_NEUTRAL => Ysolt with { Turn = 12, Stance = new(Hanging, OnHip) },
            ComicCharacter.YSOLT_ROUND_NEUTRAL => Ysolt with { Mood = Mood.Calm, Turn = -10 },

            // The pilots of the cups.
            ComicCharacter.QUOBRIN => new(0xF2C6A0, 0xE8B23A, 0xF5F0F6, 0xFF4FA0)
            {
                Cut = HairCut.Quiff,
                Mood = Mood.Sly,
                Turn = -18,
                Stance = new(OnHip, AtCheek),
            },
            ComicCharacter.TESKOV => new(0xF4D2B8, 0x2A2F3C, 0x2B313D, 0xFF7A1A)
            {
                Cut = HairCut.Bob,
                Mood = Mood.Stern,
                HasGlasses = true,
                Turn = 10,
                Stance = new(Hanging, Watch),
            },
            ComicCharacter.OMUVIE => new(0x6B3F2A, 0x1C1A22, 0xF6F3EA, 0xD99A1C)
            {
                Cut = HairCut.Curls,
                Mood = Mood.Calm,
                Turn = -12,
                Stance = Stance.Both(Playing),
            },
            ComicCharacter.DRAVIK => new(0xE0A377, 0x5A3420, 0x7B2BE0, 0xC8FF2E)
            {
                Hat = Headwear.Cook,
                Beard = Beard.Moustache,
                Mood = Mood.Laughing,
                Build = 1.15f,
                Stance = Stance.Both(Offering),
            },
            ComicCharacter.PELKAN => new(0xC98A5E, 0x7A3B1E, 0x6D7B3A, 0xF0E6C8)
            {
                Cut = HairCut.Tail,
                Build = 1.28f,
                Turn = 8,
                Stance = new(OnHip, Waving),
            },
            ComicCharacter.WONCE => new(0x8A5636, 0x191B24, 0xD80F24, 0xF4F6FA)
            {
                Beard = Beard.Moustache,
                Mood = Mood.Sly,
                Turn = 18,
                Lean = 6,
                Stance = new(Inviting, OnHip),
            },
            ComicCharacter.SEFNA => new(0xF6DCC8, 0xC8D4E8, 0x6FD0FF, 0x2E62B8)
            {
                Cut = HairCut.Bob,
                HasScarf = true,
                Mood = Mood.Calm,
                Turn = -8,
            },
            ComicCharacter.BROLLO => new(0xE8AE86, 0xB4521E, 0x0FB5AE, 0x5B2A9E)
            {
                Cut = HairCut.Curls,
                Beard = Beard.Full,
                Mood = Mood.Laughing,
                Build = 1.2f,
                Stance = new(OnHeart, Waving),
            },
            ComicCharacter.CULVARD => new(0xE9B896, 0xDDE2EA, 0x1B2E6B, 0xFFC23A)
            {
                Hat = Headwear.Captain,
                Beard = Beard.Full,
                Mood = Mood.Stern,
                Turn = 10,
                Stance = new(OnHip, PointingUp),
            },
            ComicCharacter.ARDREY => new(0x9C6240, 0x2A1A14, 0xFF6A2B, 0xFFFFFF)
            {
                Cut = HairCut.Spikes,
                Hat = Headwear.Headphones,
                Mood = Mood.Laughing,
                Stance = Stance.Both(Raised),
            },
            ComicCharacter.PLINTO => new(0xF0C29C, 0x8A5A2A, 0xFFC21A, 0x1746C8)
            {
                Cut = HairCut.Spikes,
                Hat = Headwear.Goggles,
                Mood = Mood.Surprised,
                Holds = InHand.Spanner,
                Stance = new(BehindHead, Showing),
            },
            ComicCharacter.HESKEL => new(0xE2B08C, 0xAEB6C6, 0x14181F, 0xE2184D)
            {
                Cut = HairCut.Bun,
                Mood = Mood.Calm,
                Turn = -20,
                Stance = new(FoldedOver, Folded),
            },
            ComicCharacter.REFEREE => new(0xC48E66, 0x2A2F3C, 0x14181F, 0xF4F6FA)
            {
                Hat = Headwear.Cap,
                HasGlasses = true,
                Turn = 6,
                Stance = new(Hanging, PointingUp),
            },

            // The regulars: Quilla, Bodrin, Fenna, Ostrik, Lumo, Gretta, Ivo, Sannek, Zadie.
            ComicCharacter.NPC_01 => new(0xF2C8A6, 0xE2589A, 0xF5F0F6, 0xFF008B)
            {
                Cut = HairCut.Tail,
                Turn = 12,
                Stance = new(OnHip, Waving),
            },
            ComicCharacter.NPC_02 => new(0xD89A70, 0x6A4A34, 0x22509A, 0xFFC23A)
            {
                Hat = Headwear.Captain,
                Beard = Beard.Moustache,
                Build = 1.1f,
                Stance = Stance.Both(OnHip),
            },
            ComicCharacter.NPC_03 => new(0x7A4A30, 0x241A1A, 0xFFC21A, 0x35B6FF)
            {
                Cut = HairCut.Curls,
                Turn = -14,
                Stance = new(OnHip, PointingUp),
            },
            ComicCharacter.NPC_04 => new(0xEAC0A0, 0xCBD2DE, 0x59647A, 0xE9EEF6)
            {
                Cut = HairCut.Bald,
                Beard = Beard.Moustache,
                Mood = Mood.Calm,
                HasGlasses = true,
                Stance = new(FoldedOver, Folded),
            },
            ComicCharacter.NPC_05 => new(0xF4D0B0, 0xF4DE7A, 0xA24BFF, 0x02DFF9)
            {
                Cut = HairCut.Quiff,
                Hat = Headwear.Headphones,
                Mood = Mood.Laughing,
                Stance = new(Waving, ThumbUp),
            },
            ComicCharacter.NPC_06 => new(0xE4AC88, 0xA0522E, 0xF4F6FA, 0xE2184D)
            {
                Cut = HairCut.Bun,
                Hat = Headwear.Cook,
                Mood = Mood.Calm,
                Build = 1.1f,
                Stance = new(OnHip, Offering),
            },
            ComicCharacter.NPC_07 => new(0xF8DCC6, 0xB8763A, 0x22C976, 0xF4F6FA)
            {
                Mood = Mood.Worried,
                Lean = 5,
                Stance = Stance.Both(AtCheek),
            },
            ComicCharacter.NPC_08 => new(0x8E5A3A, 0x1C1A22, 0x5B2A9E, 0xFFC23A)
            {
                Hat = Headwear.Beanie,
                Mood = Mood.Worried,
                HasScarf = true,
                Stance = new(Hanging, AtChin),
            },
            ComicCharacter.NPC_09 => new(0xC0855A, 0x2E1E1A, 0xFF5A4A, 0xFFF27E)
            {
                Cut = HairCut.Tail,
                Hat = Headwear.Cap,
                Mood = Mood.Laughing,
                Turn = -10,
                Stance = new(OnHip, Raised),
            },
            ComicCharacter.NEW_PILOT => new(0xE0AC84, 0x8A4A22, 0x1F7BE8, 0xF4F6FA)
            {
                Cut = HairCut.Spikes,
                Hat = Headwear.Goggles,
                Turn = -10,
                Stance = new(OnHip, Raised),
            },
            _ => Ysolt,
        };
}
