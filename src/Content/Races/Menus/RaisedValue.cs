using System.Globalization;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Content.Races.Menus;

/// <summary>The label on its object counts up from what a ship can do to what it can do with a boost.</summary>
internal sealed class RaisedValue : Component
{
    private const float Seconds = 0.25f;

    public float From;
    public float To;

    private float _time;

    protected override void OnUpdate()
    {
        if (_time >= Seconds)
            return;
        _time += Clock.UnscaledDelta;
        float value = _time < Seconds ? MathF.Truncate(Scalars.Lerp(From, To, _time / Seconds)) : To;
        Get<Label>()!.Text = value.ToString("0", CultureInfo.InvariantCulture);
    }
}
