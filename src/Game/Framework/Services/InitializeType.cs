namespace Quennarvolt.Game.Framework.Services;

/// <summary>When a component initialises itself.</summary>
public enum InitializeType
{
    /// <summary>When it is created.</summary>
    Creation = 0,

    /// <summary>When it first starts.</summary>
    Start = 1,

    /// <summary>When its owner calls it.</summary>
    Manual = 2,

    /// <summary>As a start-up job.</summary>
    StartUpJob = 3,
}
