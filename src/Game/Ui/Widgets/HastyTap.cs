using Quennarvolt.Platform.Interface;
using Quennarvolt.Platform.Objects;

namespace Quennarvolt.Game.Ui.Widgets;

/// <summary>Lets a button take a press that comes right after the button itself, for whoever hurries through talk and pictures.</summary>
public sealed class HastyTap : Component, IAlwaysReady;
