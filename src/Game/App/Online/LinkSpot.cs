using System.Numerics;
using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.App.Online;

/// <summary>Lets keys reach a link, which is only a part of a text.</summary>
public sealed class LinkSpot : Control, IPointerClick
{
    /// <summary>The spot is flatter than the line, so that its ring leaves the lines around it free.</summary>
    private static readonly Vector2 Margin = new(2, -12);

    private Label _text = null!;
    private int _link;

    /// <summary>Lays a spot over each link of the text, as soon as that is seen.</summary>
    public static void AddTo(Label text)
    {
        for (int link = 0; text.AreaOfLink(link) is not null; link++)
        {
            var spot = text.Rect.TouchArea($"Link {link + 1}", Place.Centre(0, 0)).Object.Add<LinkSpot>();
            (spot._text, spot._link, spot.Role) = (text, link, FocusRole.Way);
            spot.OnUpdate();
        }
    }

    public void OnPointerClick(PointerEvent pointer) => _text.Get<LabelLinks>()!.OpenAt(Elements.MiddleOf(Rect));

    /// <summary>Follows the text, which may change its size and its language.</summary>
    protected override void OnUpdate()
    {
        if (_text.AreaOfLink(_link) is not { } area)
            return;
        Rect.Size = area.Size + Margin;
        Rect.LocalPosition = new Vector3(area.Centre, 0);
    }
}
