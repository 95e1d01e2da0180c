using GameDefines;
using OrvikEngine;
using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui;

/// <summary>Covers what the player can't use yet and tells the rank that unlocks it.</summary>
public sealed class UILockOverlay : Component
{
    public UITextPrRankHelper? _text;
    public SceneObject? _gameObjIconHolder;
    public Image? _image;

    public void SetText(int rank) => _text.OrNone()?.SetPrRankText(rank);

    public void SetFeatureRankText(eFeature feature) => _text.OrNone()?.SetPrFeatureRankText(feature);

    public void ShowElement() => Object.SetActiveIfChanged(true);

    public void HideElement() => Object.SetActiveIfChanged(false);
}
