using Quennarvolt.Game.Services.Ads;

namespace Quennarvolt.Game.Tests.Services;

/// <summary>Says only what a test lets it say.</summary>
internal sealed class ScriptedAdNetwork : IAdNetworkClient
{
    private readonly HashSet<AdType> _loaded = [];

    public IAdNetworkListener Game { get; private set; } = null!;

    public bool? Consent { get; private set; }

    /// <summary>How often an ad was really asked for.</summary>
    public int Shows { get; private set; }

    public bool LoadsAtOnce { get; set; } = true;

    public void Start(IAdNetworkListener listener) => Game = listener;

    public void SetConsent(bool? isGiven) => Consent = isGiven;

    public bool IsLoaded(AdType type) => _loaded.Contains(type);

    public void Load(AdType type)
    {
        if (LoadsAtOnce)
            Finish(type);
    }

    public void Finish(AdType type)
    {
        _loaded.Add(type);
        Game.OnLoaded(type);
    }

    public void Show(AdType type)
    {
        _loaded.Remove(type);
        Shows++;
    }
}
