namespace Quennarvolt.Game.Tutorials.Modules;

/// <summary>The lessons about single features. The save data knows them by these names.</summary>
public enum ModularFtueIds
{
    MODFTUE_01 = 1,
    MODFTUE_02,
    MODFTUE_03,
    MODFTUE_04,
    MODFTUE_05,
    MODFTUE_06,
    MODFTUE_07,
    MODFTUE_08,
    MODFTUE_09,
    MODFTUE_10,
    MODFTUE_11,
    MODFTUE_12,
    MODFTUE_13,
    MODFTUE_14,
    MODFTUE_15,
    MODFTUE_16,
    MODFTUE_17,
    MODFTUE_18,
    MODFTUE_20 = 20,
    MODFTUE_21,
    NONE,
    MODFTUE_23,
}
