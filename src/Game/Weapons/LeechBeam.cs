using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>The picture of a leech: a chain of links behind a tip, which flies to the target and then stays on it.</summary>
internal sealed class LeechBeam
{
    private readonly List<SceneObject?> _links = [];
    private SceneObject? _tip;

    /// <param name="links">Number of links once the tip is at the target.</param>
    /// <param name="share">Share of the way that the tip has flown.</param>
    /// <param name="placeAt">Finds the place at a share of the way.</param>
    public void Show(int links, float share, Func<float, Vector3> placeAt)
    {
        var tip = placeAt(share);
        _links.SetCount(
            (int)MathF.Ceiling(links * share),
            null,
            onPreAdd: _ => _tip = _tip.OrNone() ?? PooledEffects.Show(PooledObjectType.FX_LEECH_TIP, tip, Quaternion.Identity),
            onAdded: link => _links[link] = PooledEffects.Show(PooledObjectType.FX_LEECH_LINK, tip, Quaternion.Identity),
            ReturnLink,
            ReturnTipAfterLast
        );
        if (_tip)
            _tip.Transform.Position = tip;
        for (int i = 0; i < _links.Count; i++)
            if (_links[i].OrNone() is { } link)
                Place(link.Transform, placeAt(i / (float)links), placeAt(MathF.Min((i + 1f) / links, share)));
    }

    public void End() => _links.SetCountAtMost(0, ReturnLink, ReturnTipAfterLast);

    private void ReturnLink(int link) => Return(_links[link], PooledObjectType.FX_LEECH_LINK);

    private void ReturnTipAfterLast(int linksLeft)
    {
        if (linksLeft > 0)
            return;
        Return(_tip, PooledObjectType.FX_LEECH_TIP);
        _tip = null;
    }

    /// <summary>Stretches a link, whose model is one unit long, from one place to another.</summary>
    private static void Place(Transform link, Vector3 from, Vector3 to)
    {
        link.SetPose(from, Rotations.Look(to - from, Vector3.UnitY));
        link.LocalScale = new Vector3(1, 1, Vector3.Distance(from, to));
    }

    private static void Return(SceneObject? part, PooledObjectType type)
    {
        if (part)
            PoolHubLocal.Instance.OrNone()?.ReturnInstance(part.InstanceId, type);
    }
}
