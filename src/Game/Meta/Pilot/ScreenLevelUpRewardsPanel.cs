using Quennarvolt.Game.App.Audio;
using Quennarvolt.Game.Data.Defines;
using Quennarvolt.Game.Data.Localisation;
using Quennarvolt.Game.Framework.Objects;
using Quennarvolt.Game.Merge.Progression;
using Quennarvolt.Game.Tables;
using Quennarvolt.Game.Ui.Animations;
using Quennarvolt.Game.Ui.Widgets;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Mathematics;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Meta.Pilot;

/// <summary>Shows the features that a rank opens, one after the other, and then its rewards.</summary>
public sealed class ScreenLevelUpRewardsPanel : Component
{
    private const float SecondsToFlickerIn = 0.5f;
    private const float SecondsForFeature = 0.25f;
    private const float SecondsForRewards = 0.5f;

    private static readonly Dictionary<Feature, string> FeatureVoSoundGroups = new()
    {
        [Feature.WEAPON_RESEARCH_LAB] = SoundGroups.VoWeaponSystemsOnline,
        [Feature.CHAMPIONSHIP] = SoundGroups.VoNewRacesAvailable,
    };

    public Label HeaderText = null!;
    public SceneObject Rewards = null!;
    public SceneObject RewardsHeader = null!;
    public SceneObject Features = null!;

    /// <summary>Tells of <see cref="NextFeature"/>, on a rank that opens none itself, or that there is no rank after this one.</summary>
    public DrawnElement Coming = null!;

    /// <summary>One for each <see cref="RankReward"/>.</summary>
    public RewardWidget[] RewardWidgets = null!;

    /// <summary>One for each feature, in the order in which they stand.</summary>
    public FeatureWidget[] FeatureWidgets = null!;

    private readonly Queue<string> _voSoundQueue = [];
    private Feature[] _featuresUnlocked = [];
    private FeatureWidget[] _widgetsShown = [];

    /// <summary>The kinds of reward, in the order in which they are shown.</summary>
    public enum RankReward
    {
        MergeSlot,
        ShipsOnTrack,
        Gems,
        Shards,
        GoldenCrates,
        UncommonMemoryCards,
    }

    /// <param name="Place">Keeps the card's room, so that no other card moves when it comes.</param>
    [Designer]
    public sealed record FeatureWidget(Feature Feature, SceneObject Place, SceneObject Card);

    /// <param name="Key">Key of the reward's names, for one and for several.</param>
    [Designer]
    public sealed record RewardWidget(SceneObject Tile, Label Amount, Label Name, string Key);

    /// <summary>What the player can look forward to, with its rank.</summary>
    public (Feature Feature, int Rank)? NextFeature { get; private set; }

    /// <summary>Seconds until everything is shown.</summary>
    public float Seconds => SecondsBeforeRewards + SecondsForRewards;

    private float SecondsBeforeRewards => SecondsToFlickerIn + _widgetsShown.Length * SecondsForFeature;

    public void PrepareForAnimate(Feature[] features, RankRewards rewards)
    {
        _featuresUnlocked = features;
        bool hasFeatures = features.Length > 0;
        HeaderText.Text = LocalisedTexts.Of(hasFeatures ? "SCREEN_LEVEL_UP.UNLOCKED_PANEL_TITLE" : "SCREEN_LEVEL_UP.REWARDS_PANEL_TITLE");
        Features.SetActive(hasFeatures);
        RewardsHeader.SetActive(hasFeatures);
        NextFeature = hasFeatures ? null : FindNextFeature();
        Coming.Object.SetActive(NextFeature is not null || PilotProgress.HasHighestRank);
        Coming.Redraw();
        _widgetsShown = Array.FindAll(FeatureWidgets, widget => features.Contains(widget.Feature));
        foreach (var widget in FeatureWidgets)
        {
            widget.Place.SetActive(_widgetsShown.Contains(widget));
            widget.Card.SetActive(false);
        }
        Show(RankReward.MergeSlot, "+", rewards.MergeSlots);
        Show(RankReward.ShipsOnTrack, "+", rewards.ShipsInPlay);
        Show(RankReward.Gems, "x", rewards.Gems);
        Show(RankReward.Shards, "x", rewards.Shards);
        Show(RankReward.GoldenCrates, "x", rewards.GoldenCrates);
        Show(RankReward.UncommonMemoryCards, "x", rewards.PrinterKeys);
        ShowRewards(0);
        Object.SetActive(false);
    }

    /// <summary>Shows the panel as it is so many seconds after its beginning. Below 0 it is hidden.</summary>
    public void Pose(float time)
    {
        if (time < 0)
            return;
        if (!Object.IsActive)
        {
            Object.SetActive(true);
            this.FlickerIn();
            AnnounceFeatures();
        }
        for (int i = 0; i < _widgetsShown.Length; i++)
            if (time >= SecondsToFlickerIn + i * SecondsForFeature)
                _widgetsShown[i].Card.SetActive(true);
        ShowRewards(Scalars.SmoothStep((time - SecondsBeforeRewards) / SecondsForRewards));
    }

    private (Feature Feature, int Rank)? FindNextFeature()
    {
        var coming =
            from widget in FeatureWidgets
            let rank = GameData.Instance.LevelData.GetMinPlayerLevelForFeature(widget.Feature)
            where rank > PilotProgress.PlayerLevel && rank < int.MaxValue
            orderby rank
            select ((Feature, int)?)(widget.Feature, rank);
        return coming.FirstOrDefault();
    }

    private void ShowRewards(float alpha)
    {
        Coming.Object.SetAlpha(alpha);
        RewardsHeader.SetAlpha(alpha);
        Rewards.SetAlpha(alpha);
    }

    private void Show(RankReward reward, string prefix, int amount)
    {
        var widget = RewardWidgets[(int)reward];
        widget.Tile.SetActive(amount > 0);
        widget.Amount.Text = $"{prefix}{amount}";
        widget.Name.Text = LocalisedTexts.Of($"{widget.Key}.{(LocalisedTexts.Instance.IsSingular(amount) ? "SINGLE" : "PLURAL")}");
    }

    private void AnnounceFeatures()
    {
        _voSoundQueue.Clear();
        foreach (var feature in _featuresUnlocked)
            if (FeatureVoSoundGroups.TryGetValue(feature, out string? line))
                _voSoundQueue.Enqueue(line);
        SayNext();
    }

    /// <summary>Says the next line when the one before is complete.</summary>
    private void SayNext()
    {
        if (_voSoundQueue.TryDequeue(out string? line))
            Sounds.Play(line, onCompleted: _ => SayNext());
    }
}
