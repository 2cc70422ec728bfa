using Moonforge.Engine;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Window;

using var window = new GameWindow("Moonforge");
FrameLoop.Draw = window.Draw;
if (TemplateLibrary.Find("Main")?.Copy() == null)
{
    var canvas = new SceneObject("Canvas");
    canvas.AddComponent<Canvas>().FillsDisplay = true;
    canvas.AddComponent<Image>().Color = new Moonforge.Engine.Values.Color(0.078f, 0.09f, 0.169f);
}
while (!Ending.IsRequested)
{
    window.TakeEvents();
    FrameLoop.RunFrame();
    Thread.Sleep(16);
}
FrameLoop.Quit();
