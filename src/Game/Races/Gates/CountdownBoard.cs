using System.Numerics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Races.Gates;

/// <summary>
/// The board on the bridge over the grid. With each number another pair of lamps turns red, and all turn green for GO. After that
/// it rests until the next race.
/// </summary>
public sealed class CountdownBoard : Component
{
    private const int From = 3;
    private const float PopSeconds = 0.22f;
    private const float PopScale = 0.45f;
    private const float SecondsOfGo = 3;

    private static readonly Color Off = Color.Hex(0x35141C);
    private static readonly Color Red = Color.Hex(0xFF2418);
    private static readonly Color Green = Color.Hex(0x10E050);

    /// <summary>The lamps in pairs, in the order in which they light up.</summary>
    public MeshRenderer[] Lamps = [];

    /// <summary>The signs for 3, 2, 1 and GO.</summary>
    public SceneObject[] Signs = [];

    /// <summary>What the board shows between races.</summary>
    public SceneObject Rest = null!;

    private float _sinceChange;

    /// <param name="count">The number to show: 0 means GO, null the time between races.</param>
    public void Show(int? count)
    {
        int step = From - count ?? -1;
        _sinceChange = 0;
        for (int i = 0; i < Signs.Length; i++)
            Signs[i].SetActive(i == step);
        Rest.SetActive(step < 0);
        for (int i = 0; i < Lamps.Length; i++)
        {
            var color =
                count == 0 ? Green
                : i / 2 <= step ? Red
                : Off;
            Lamps[i].Overrides.SetColor(ShaderProperty.Glow, color);
        }
    }

    protected override void OnCreated() => Show(null);

    protected override void OnUpdate()
    {
        if (_sinceChange > SecondsOfGo && Signs[^1].IsActive)
            Show(null);
        bool isNew = _sinceChange <= PopSeconds;
        _sinceChange += Clock.Delta;
        if (isNew)
            PopSign();
    }

    /// <summary>Lets a new sign jump out a little.</summary>
    private void PopSign()
    {
        float pop = 1 - Scalars.Clamp01(_sinceChange / PopSeconds);
        foreach (var sign in Signs)
            sign.Transform.LocalScale = new Vector3(1 + PopScale * pop * pop);
    }
}
