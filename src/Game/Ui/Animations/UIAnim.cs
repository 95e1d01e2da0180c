using Quennarvolt.Platform.Interface;

namespace Quennarvolt.Game.Ui.Animations;

/// <summary>An interface element's own animation. It runs on real time, whatever the game's time scale is.</summary>
public abstract class UIAnim : InterfacePart;
