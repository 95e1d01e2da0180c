// Every pass draws with Gl.
global using static Quennarvolt.Platform.Desktop.Rendering.OpenGl;
