using System.Numerics;
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Platform.Tests.Interface;

/// <summary>A window of 720 x 1280 pixels with an empty canvas, so that design units are pixels.</summary>
public abstract class InterfaceTest : IDisposable
{
    protected InterfaceTest()
    {
        Host = new HeadlessHost(static () => { });
        Root = Building.NewCanvas("Canvas").Rect;
        Host.Frame();
    }

    protected HeadlessHost Host { get; }

    protected InterfaceRect Root { get; }

    public void Dispose()
    {
        Assert.Empty(Host.Problems);
        Host.Dispose();
    }

    /// <summary>The window pixel at a place in design units with y down.</summary>
    protected static Vector2 Pixel(float x, float y) => new(x, 1280 - y);
}
