using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Rendering;
using Quennarvolt.Platform.Rendering.Effects;
using Quennarvolt.Platform.Text;

namespace Quennarvolt.Platform.Interface;

/// <summary>
/// Shows the particles of a <see cref="ParticleSystem"/> on the same element as a part of the interface. Its sizes and
/// speeds then count in design units around the element's pivot.
/// </summary>
public sealed class Sparks : Graphic
{
    /// <summary>Picture of each particle; soft dots of light when there is none.</summary>
    public Sprite? Sprite;

    private ParticleSystem? _particles;
    private bool _wasEmpty = true;

    protected internal override void Paint(Painter painter)
    {
        if (!_particles)
            return;
        foreach (ref readonly var particle in _particles.Particles)
        {
            float size = _particles.SizeOf(particle);
            var color = _particles.ColorOf(particle) * Color;
            var area = new Rect(particle.Position.X - size, particle.Position.Y - size, 2 * size, 2 * size);
            if (Sprite is not null)
                painter.Picture(area, Sprite, new PicturePaint(color));
            else
                painter.Box(area, new BoxPaint(color, color, Radius: size, Softness: size / 2));
        }
    }

    protected override void OnCreated()
    {
        TakesTouches = false;
        _particles = Get<ParticleSystem>();
        if (_particles)
            _particles.IsInInterface = _particles.IsLocal = true;
    }

    protected override void OnLateUpdate()
    {
        bool isEmpty = !_particles || _particles.IsOver;
        if (!isEmpty || !_wasEmpty)
            InterfaceSystem.MarkChanged();
        _wasEmpty = isEmpty;
    }
}
