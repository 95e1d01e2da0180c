namespace Quennarvolt.Platform.Desktop.Rendering;

/// <summary>Tells what was not drawn for so long that the graphics card may forget it.</summary>
internal sealed class ResourceAges
{
    private const int FramesUntilOld = 1800;

    public int Now { get; private set; }

    public bool IsTimeToClean => Now % FramesUntilOld == 0;

    public void Advance() => Now++;

    public bool IsOld(int lastUse) => Now - lastUse > FramesUntilOld;
}
