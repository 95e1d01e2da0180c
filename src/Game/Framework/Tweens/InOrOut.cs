namespace OrvikEngine;

public enum eInOrOut
{
    IN = 0,
    OUT = 1,
}
