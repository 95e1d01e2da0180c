using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Lets a button be pressed in the very moment in which it appears, by players who hurry through speeches and pictures.</summary>
public sealed class HastyTap : Component, IAlwaysReady;
