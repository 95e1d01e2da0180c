// The window library has types of the same names.
global using Color = Quennarvolt.Platform.Mathematics.Color;
global using Material = Quennarvolt.Platform.Rendering.Material;
global using Mesh = Quennarvolt.Platform.Rendering.Mesh;
