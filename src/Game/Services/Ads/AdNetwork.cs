/*
 * Passes requests for ads on to a network's client and the client's news back to whoever asked.
 * Each placement has one PlacementAnswer, made at its first use, which both directions reach
 * through AnswerOf, so a request and the later events meet in the same state. Initialise hands
 * this object to the client as its listener. Consent, age and payments bypass the answers.
 */
using Quennarvolt.Game.App;
using Quennarvolt.Game.Tables;
using Quennarvolt.Platform.Diagnostics;
using Quennarvolt.Platform.Hosting;

namespace Quennarvolt.Game.Services.Ads;

/// <summary>Connects the game with the library of an ad network.</summary>
public sealed class AdNetwork : IAdSystem, IAdNetworkListener
{
    private readonly IAdNetworkClient _client;
    private readonly Dictionary<string, PlacementAnswer> _answers = [];

    public AdNetwork(IAdNetworkClient client)
    {
        _client = client;
        if (!client.LeavesGame)
            return;
        // Only a client that leaves the game needs these two signals; for others the constructor
        // has returned already.
        AppOpenCloseEvents.AppOpened += () => TellAnswers(static answer => answer.OnReturn());
        Application.FocusChanged += hasFocus => TellAnswers(answer => answer.OnFocusChanged(hasFocus));
    }

    public event Action<AdImpression>? Paid;

    public string Name => _client.Name;

    public void Initialise(Action onComplete) => _client.Start(this, onComplete);

    public void SetUserAge(int age) => _client.SetUserAge(age);

    public void SetUserConsent(UserConsentState consent)
    {
        foreach (var law in Enum.GetValues<DataProtectionLaw>())
        {
            bool isProtected = TrackingPermission.IsUserSubjectToDataProtectionLaw(law);
            _client.SetProtected(law, isProtected);
            // A law that doesn't apply gets no consent value. For one that does, an undetermined
            // answer is passed as null, so it stays distinct from a refusal, which is false.
            if (isProtected)
                _client.SetConsent(law, consent == UserConsentState.NotDetermined ? null : consent == UserConsentState.ConsentGiven);
        }
    }

    /// <summary>
    /// As a main system it therefore qualifies for any placement, and systems connected later get
    /// only those they are preferred for.
    /// </summary>
    public bool Supports(AdType type) => true;

    public AdState GetState(AdPlacement placement) => AnswerOf(placement).State;

    public bool Prepare(AdPlacement placement) => AnswerOf(placement).Prepare();

    public void Show(AdPlacement placement, Action<AdOutcome> onResult) => AnswerOf(placement).Show(onResult);

    public void HideBanner(AdPlacement placement) => AnswerOf(placement).HideBanner();

    /// <summary>
    /// Takes the same path as a failure the network reports itself. AdSystems comes here when an ad
    /// times out.
    /// </summary>
    public void GiveUp(AdPlacement placement) => AnswerOf(placement).OnFailed("Unknown external error");

    void IAdNetworkListener.OnLoaded(AdPlacement placement) => AnswerOf(placement).OnLoaded();

    void IAdNetworkListener.OnShown(AdPlacement placement) => AnswerOf(placement).OnShown();

    void IAdNetworkListener.OnClicked(AdPlacement placement) => AnswerOf(placement).OnClicked();

    void IAdNetworkListener.OnCompleted(AdPlacement placement) => AnswerOf(placement).OnCompleted();

    void IAdNetworkListener.OnClosed(AdPlacement placement) => AnswerOf(placement).OnClosed();

    void IAdNetworkListener.OnFailed(AdPlacement placement, string reason) => AnswerOf(placement).OnFailed(reason);

    void IAdNetworkListener.OnPaid(AdPlacement placement, decimal amount, string currencyCode, string source) =>
        Paid.Raise(new AdImpression(Name, source, placement, currencyCode, amount));

    private void TellAnswers(Action<PlacementAnswer> news)
    {
        foreach (var answer in _answers.Values)
            news(answer);
    }

    private PlacementAnswer AnswerOf(AdPlacement placement)
    {
        // The id is the key, so different AdPlacement objects with equal ids share one answer,
        // which keeps the first object.
        if (!_answers.TryGetValue(placement.PlacementId, out var answer))
            _answers[placement.PlacementId] = answer = new PlacementAnswer(placement, _client);
        return answer;
    }
}
