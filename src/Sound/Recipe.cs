using Quennarvolt.Sound.Kit;

namespace Quennarvolt.Sound;

/// <summary>Variants are played in turn by chance, so that frequent sounds do not tire.</summary>
public sealed record Recipe(Family Family, Func<int, SoundBuffer> Build, int Variants = 1)
{
    public SoundBuffer Make(int variant = 0)
    {
        var sound = Build(variant).Trim();
        return (Family.Mono ? sound.ToMono() : sound).Loud(Family.Loudness);
    }
}
