using System.Numerics;

namespace Quennarvolt.Content.Art.Ships;

/// <summary>A wing or fin by its leading points and chords.</summary>
internal readonly record struct Foil(Vector3 Root, float RootChord, Vector3 Tip, float TipChord, float Thickness);
