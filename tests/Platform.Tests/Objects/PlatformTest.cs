/*
 * Gives each test its own headless host and an empty note list, since Recorder.Notes is static and
 * would carry over from the test before.
 */
using Quennarvolt.Platform.Hosting;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Platform.Tests.Objects;

/// <summary>A fresh platform without content for each test.</summary>
public abstract class PlatformTest : IDisposable
{
    protected PlatformTest() => Recorder.Notes.Clear();

    protected HeadlessHost Host { get; } = new(() => { });

    public void Dispose() => Host.Dispose();

    protected static Recorder NewRecorder(string name, Transform? parent = null) => new SceneObject(name, parent).Add<Recorder>();
}
