namespace OrvikEngine;

/// <summary>When a component sets itself up.</summary>
public enum EInitializeType
{
    /// <summary>When it is created.</summary>
    AWAKE = 0,

    /// <summary>When it first starts.</summary>
    START = 1,

    /// <summary>When its owner says so.</summary>
    MANUAL = 2,

    /// <summary>As a start-up job.</summary>
    INIT_FACADE = 3,
}
