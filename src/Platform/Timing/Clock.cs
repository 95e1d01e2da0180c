namespace Quennarvolt.Platform.Timing;

/// <summary>All times of the running frame, in seconds.</summary>
public static class Clock
{
    /// <summary>The longest frame that the game ever sees; what a stall or a resume took beyond it is lost.</summary>
    public const float LongestFrame = 0.05f;

    /// <summary>The frame rate at which amounts counted "per frame" are meant.</summary>
    public const float ReferenceFrameRate = 60;

    public const float UsualPhysicsStep = 1f / 60;

    private const float ShortestFrame = 1e-5f;

    /// <summary>What a frame adds to <see cref="SeenTime"/> at most.</summary>
    private const float LongestSeenFrame = 0.25f;

    /// <summary>Scaled frame time of the game's world. It is never 0, so that it can be divided by.</summary>
    public static float Delta { get; private set; }

    /// <summary>Frame time of the interface and the economy, which aren't scaled.</summary>
    public static float UnscaledDelta { get; private set; }

    public static double Time { get; private set; }

    public static double UnscaledTime { get; private set; }

    /// <summary>Seconds since the start of the program, without the cap on long frames. Above 0 from the first frame on.</summary>
    public static double RealTime { get; private set; }

    /// <summary>
    /// Seconds in which players could see what is there. On a slow machine they are real ones, unlike those of <see cref="UnscaledTime"/>. A
    /// stall counts for little, because nothing new is seen before its end.
    /// </summary>
    internal static double SeenTime { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>Seconds of game time between physics steps. Slow motion looks smooth with shorter ones.</summary>
    public static float PhysicsStep
    {
        get;
        set => field = Math.Clamp(value, UsualPhysicsStep / 20, LongestFrame);
    } = UsualPhysicsStep;

    /// <summary>Product of all requested time scales.</summary>
    public static float TimeScale { get; private set; } = 1;

    /// <summary>How many reference frames this frame lasts: factor for amounts that are meant per frame.</summary>
    public static float FramesAt60 => Delta * ReferenceFrameRate;

    /// <summary>
    /// Requests a time scale that counts until the owner releases it or is destroyed. A second request of the same owner replaces the
    /// first.
    /// </summary>
    public static void RequestTimeScale(object owner, float scale)
    {
        Requests.All[owner] = Math.Max(0, scale);
        Refresh();
    }

    public static void ReleaseTimeScale(object owner)
    {
        if (Requests.All.Remove(owner))
            Refresh();
    }

    internal static void ReleaseTimeScales(Predicate<object> hasGone)
    {
        if (Requests.All.Count == 0)
            return;
        foreach (var owner in Requests.All.Keys)
            if (hasGone(owner))
                ReleaseTimeScale(owner);
    }

    internal static void Advance(double realDelta)
    {
        Frame++;
        RealTime += Math.Max(realDelta, ShortestFrame);
        UnscaledDelta = (float)Math.Clamp(realDelta, ShortestFrame, LongestFrame);
        Delta = Math.Max(UnscaledDelta * TimeScale, ShortestFrame);
        UnscaledTime += UnscaledDelta;
        SeenTime += (float)Math.Clamp(realDelta, ShortestFrame, LongestSeenFrame);
        Time += Delta;
    }

    internal static void Reset()
    {
        Requests.All.Clear();
        TimeScale = 1;
        PhysicsStep = UsualPhysicsStep;
        Delta = UnscaledDelta = 0;
        Time = UnscaledTime = RealTime = SeenTime = 0;
        Frame = 0;
    }

    private static void Refresh()
    {
        float product = 1;
        foreach (float scale in Requests.All.Values)
            product *= scale;
        TimeScale = product;
    }

    /// <summary>
    /// What needs a constructor has a class of its own. Otherwise a program that is compiled ahead would look at each reading of the time
    /// whether that has run.
    /// </summary>
    private static class Requests
    {
        public static readonly Dictionary<object, float> All = new(ReferenceEqualityComparer.Instance);
    }
}
