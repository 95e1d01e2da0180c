using System.Numerics;
using Quennarvolt.Platform.Mathematics;

namespace Quennarvolt.Content.Art.People;

/// <summary>A raised hand and what it holds.</summary>
internal sealed partial class PersonBuilder
{
    private static readonly Vector3 Hand = new(1.12f, -1.28f, -0.95f);

    private void AddHeldThing()
    {
        if (_design.Holds == HeldThing.None)
            return;
        var skin = _design.SkinColor;
        _builder.Surface = ClothSurface;
        var elbow = new Vector3(1.35f, -2.5f, -0.3f);
        var way = Vectors.Normalise(Hand - elbow);
        float length = (Hand - elbow).Length();
        _builder.Lathe(
            elbow,
            way,
            14,
            new(0, 0.34f, _design.SuitColor),
            new(length * 0.72f, 0.27f, _design.SuitColor),
            new(length * 0.86f, 0.28f, _design.TrimColor)
        );
        _builder.Surface = SkinSurface;
        _builder.Ball(Hand, new Vector3(0.26f, 0.27f, 0.25f), skin, 16);

        switch (_design.Holds)
        {
            case HeldThing.Thumb:
                _builder.Ball(Hand + new Vector3(-0.05f, 0.3f, 0), new Vector3(0.1f, 0.24f, 0.1f), skin);
                for (int i = 0; i < 4; i++)
                    _builder.Ball(Hand + new Vector3(-0.14f, 0.14f - i * 0.11f, -0.2f), new Vector3(0.15f, 0.07f, 0.1f), skin);
                break;
            case HeldThing.Mug:
                AddMug(Hand + new Vector3(-0.28f, 0.05f, -0.18f));
                break;
            case HeldThing.Spanner:
                AddSpanner(Hand + new Vector3(0, 0, -0.16f));
                break;
        }
    }

    private void AddMug(Vector3 place)
    {
        var china = Color.White;
        var tea = Color.Hex(0x8A4A1E);
        _builder.Surface = GlossySurface;
        _builder.Lathe(
            place,
            Vector3.UnitY,
            20,
            new(-0.26f, 0, china),
            new(-0.26f, 0.25f, china),
            new(-0.05f, 0.27f, china),
            new(0.08f, 0.27f, _design.TrimColor),
            new(0.3f, 0.28f, china),
            new(0.3f, 0.24f, china),
            new(0.22f, 0.24f, china),
            new(0.22f, 0, tea)
        );
    }

    private void AddSpanner(Vector3 place)
    {
        var steel = Color.Hex(0xB8C2D2);
        _builder.Surface = new Vector2(0.8f, 0.7f);
        _builder.Box(place + new Vector3(0, 0.35f, 0), new Vector3(0.07f, 0.62f, 0.05f), steel);
        foreach (int side in (int[])[-1, 1])
            _builder.Box(place + new Vector3(side * 0.14f, 1.08f, 0), new Vector3(0.07f, 0.17f, 0.05f), steel);
        _builder.Box(place + new Vector3(0, 0.94f, 0), new Vector3(0.2f, 0.07f, 0.05f), steel);
    }
}
