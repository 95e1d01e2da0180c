// Every pass draws with Gl.
global using static Quennarvolt.Platform.Desktop.Rendering.OpenGl;
// Gl has a type of the same name.
global using Texture = Quennarvolt.Platform.Rendering.Texture;
