/*
 * Plays an ad network for tests: the game calls it as a client, and it answers through the
 * listener handed to Start, which must therefore come before Finish and Tell. Load makes an ad
 * ready at once or leaves that to Finish, Show uses it up, and Tell reports what happens to it
 * afterwards.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Services.Ads;
using Quennarvolt.Game.Tables;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>An ad network that reports only what a test tells it to.</summary>
internal sealed class ScriptedAdNetwork : IAdNetworkClient
{
    /// <summary>
    /// Placements with an ad ready. Finish adds to them, while Show and Forget remove without
    /// telling the game.
    /// </summary>
    private readonly HashSet<AdPlacement> _loaded = [];

    public string Name => "Scripted";

    public bool LeavesGame { get; init; }

    public IAdNetworkListener Game { get; private set; } = null!;

    public int Age { get; private set; }

    public bool? Consent { get; private set; }

    /// <summary>Whether each law protects the player.</summary>
    public Dictionary<DataProtectionLaw, bool> Laws { get; } = [];

    /// <summary>How often an ad was really asked for.</summary>
    public int Shows { get; private set; }

    public bool LoadsAtOnce { get; set; } = true;

    /// <summary>
    /// The first placement of this type in the table, which must contain one.
    /// </summary>
    public static AdPlacement Of(AdType type) => Array.Find(AdData.Instance.Placements, placement => placement.AdType == type)!;

    public bool StartsAtOnce { get; init; } = true;

    /// <summary>Tells the game that the network has started.</summary>
    public Action Started { get; private set; } = null!;

    public void Start(IAdNetworkListener listener, Action onStarted)
    {
        (Game, Started) = (listener, onStarted);
        // Otherwise the test calls Started itself, when the network is meant to be ready.
        if (StartsAtOnce)
            onStarted();
    }

    public void SetUserAge(int age) => Age = age;

    public void SetProtected(DataProtectionLaw law, bool isProtected) => Laws[law] = isProtected;

    /// <summary>
    /// Keeps only the latest answer, whichever law it is for, unlike Laws.
    /// </summary>
    public void SetConsent(DataProtectionLaw law, bool? isGiven) => Consent = isGiven;

    public bool IsLoaded(AdPlacement placement) => _loaded.Contains(placement);

    public void Load(AdPlacement placement)
    {
        if (LoadsAtOnce)
            Finish(placement);
    }

    public void Finish(AdPlacement placement)
    {
        // Added before the report, so that a listener asking IsLoaded at once gets true.
        _loaded.Add(placement);
        Game.OnLoaded(placement);
    }

    public void Forget() => _loaded.Clear();

    /// <summary>
    /// Reports nothing: the game learns that the ad appeared only from Tell.
    /// </summary>
    public void Show(AdPlacement placement)
    {
        _loaded.Remove(placement);
        Shows++;
    }

    public void HideBanner(AdPlacement placement) { }

    /// <param name="events">Words such as "shown completed closed".</param>
    public void Tell(AdType type, string events)
    {
        var placement = Of(type);
        // Reports in the order of the words; an unknown word is passed over silently.
        foreach (string happening in events.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            switch (happening)
            {
                case "shown":
                    Game.OnShown(placement);
                    break;
                case "clicked":
                    Game.OnClicked(placement);
                    break;
                case "completed":
                    Game.OnCompleted(placement);
                    break;
                case "closed":
                    Game.OnClosed(placement);
                    break;
                case "failed":
                    Game.OnFailed(placement, "scripted");
                    break;
            }
    }
}
