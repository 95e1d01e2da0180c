namespace OrvikEngine;

/// <summary>A component that sets its object's opacity itself and leaves it alone while fades run.</summary>
public interface IYieldsToFades
{
    int _pRunningFades { get; set; }
}
