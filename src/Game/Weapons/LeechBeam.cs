using System.Numerics;
using Quennarvolt.Game.Actors;
using Quennarvolt.Game.Framework.Collections;
using Quennarvolt.Game.Framework.Pools;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Weapons;

/// <summary>The picture of a leech: a chain of links behind a tip, which flies to the target and then stays on it.</summary>
internal sealed class LeechBeam
{
    /// <summary>A longer chain has a link between every second of its points.</summary>
    private const int MostPointsForAllLinks = 3;

    private readonly List<SceneObject?> _links = [];
    private readonly List<Vector3> _points = [];
    private SceneObject? _tip;

    /// <param name="target">Where the tip stays once it has arrived.</param>
    /// <param name="share">Share of the way that the tip has flown.</param>
    public void Show(IReadOnlyList<Vector3> chain, Vector3 target, float share)
    {
        _points.Clear();
        for (int i = 0; i < chain.Count - 1; i += chain.Count > MostPointsForAllLinks ? 2 : 1)
            _points.Add(chain[i]);
        _points.Add(chain[^1]);
        int most = _points.Count - 1;
        float flown = most * share;
        int last = Math.Min((int)flown, most - 1);
        var tip = share < 1 ? Vector3.Lerp(_points[last], _points[last + 1], flown - last) : target;
        _links.SetCount(
            last + 1,
            null,
            onPreAdd: _ => _tip = _tip.OrNone() ?? PooledEffects.Show(PooledObjectType.FX_LEECH_TIP, tip, Quaternion.Identity),
            onAdded: link => _links[link] = TakeLink(tip),
            ReturnLink,
            ReturnTipAfterLast
        );
        if (_tip)
            _tip.Transform.Position = tip;
        for (int i = 0; i < _links.Count; i++)
            if (_links[i].OrNone() is { } link)
                Place(link.Transform, _points[i], i < last ? _points[i + 1] : tip);
    }

    public void End() => _links.SetCountAtMost(0, ReturnLink, ReturnTipAfterLast);

    private static SceneObject? TakeLink(Vector3 place)
    {
        var link = PooledEffects.Show(PooledObjectType.FX_LEECH_LINK, place, Quaternion.Identity);
        if (link is null)
            Log.Warning($"{nameof(WeaponLeech)}link object not found in pool");
        return link;
    }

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
            PoolHubLocal.Instance?.ReturnInstance(part.InstanceId, type);
    }
}
