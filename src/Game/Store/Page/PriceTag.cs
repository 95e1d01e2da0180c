using Quennarvolt.Game.Store.Items;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;
using Quennarvolt.Platform.Timing;

namespace Quennarvolt.Game.Store.Page;

/// <summary>
/// The price on a button that sells something. The button can be pressed while the offer is there and the player can pay.
/// </summary>
public sealed class PriceTag : Component
{
    private const double SecondsBetweenChecks = 0.3;

    private Button _button = null!;
    private StoreOffer _offer = null!;
    private double _nextCheck;

    public void Watch(StoreOffer offer) => _offer = offer;

    protected override void OnCreated() => _button = Get<Button>()!;

    protected override void OnUpdate()
    {
        if (Clock.RealTime < _nextCheck)
            return;
        _nextCheck = Clock.RealTime + SecondsBetweenChecks;
        _button.IsInteractable = _offer.IsAffordable && _offer.IsStillThere();
    }
}
