using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Templates;

public sealed class TemplateTests : SceneTest
{
    private readonly string _root = Directory.CreateTempSubdirectory("templates").FullName;

    public TemplateTests() => DataFolder.Root = _root;

    [Fact]
    public void Values_and_places_are_read()
    {
        Write("Sheet", """
            <object anchor="bottom" size="360 120" at="0 40" component="TestCell" amount="-3" ratio="0.5" mode="alpha"
                    place="3 4" tint="#FF0000" limit="7" names="one, two" counts="1, 2">
              <object name="Wide" anchor="top" size="*-20 50" active="false" />
              <object name="Inner" fill="10 20 10 20" />
            </object>
            """);

        var sheet = Load("Sheet");
        var cell = sheet.GetComponent<TestCell>()!;

        Assert.Equal((new Vector2(0.5f, 0), new Vector2(360, 120), new Vector2(0, 40)), (sheet.AnchorMin, sheet.Size, sheet.AnchoredPosition));
        Assert.Equal((-3, 0.5f, TestMode.Alpha), (cell.amount, cell.ratio, cell.mode));
        Assert.Equal((new Vector2(3, 4), new Color(1, 0, 0), 7), (cell.Place, cell.tint, cell.limit!.Value));
        Assert.Equal(["one", "two"], cell.names);
        Assert.Equal([1, 2], cell.counts!);
        Assert.Equal(new Vector2(340, 50), sheet.Find("Wide")!.Size);
        Assert.False(sheet.Find("Wide")!.ActiveSelf);
        Assert.Equal(new Vector2(340, 80), sheet.Find("Inner")!.Size);
    }

    [Fact]
    public void Fields_find_the_parts_of_their_names()
    {
        Write("Price", """<object component="CanvasGroup"><object name="Icon" component="CanvasGroup" /></object>""");
        Write("Row", """
            <object component="TestCell" chosen="Deep/End" other="" cellPrefab="Price" prefabs="Price, Row">
              <object name="Price" template="Price" />
              <object name="Deep"><object name="End" component="CanvasGroup" /><object name="Label" /></object>
              <object name="Other" component="CanvasGroup" />
            </object>
            """);

        var row = Load("Row");
        var cell = row.GetComponent<TestCell>()!;

        Assert.Equal(row.Find("Deep/Label"), cell.label);
        Assert.Equal(row.Find("Deep/End"), cell.chosen!.Object);
        Assert.Null(cell.other);
        // What an included template is made of has names of its own.
        Assert.Null(cell.icon);
        Assert.Equal(TemplateLibrary.Find("Price"), cell.cellPrefab!.Object);
        Assert.Equal([TemplateLibrary.Find("Price")!, row], cell.prefabs!);
        Assert.Equal("Label", row.Copy().GetComponent<TestCell>()!.label!.Name);
        Assert.NotSame(cell.label, row.Copy().GetComponent<TestCell>()!.label);
    }

    [Fact]
    public void An_included_template_takes_values_and_children()
    {
        Write("Panel", """
            <object component="CanvasGroup" size="100 50" alpha="0.5">
              <object name="Title" component="TestCell" amount="1" ratio="2" />
              <object name="Content"><slot /></object>
              <object name="Icon" component="CanvasGroup" />
            </object>
            """);
        Write("Dialog", """
            <object template="Panel" component="TestCell" alpha="0.7" Title.amount="5" Title.active="false">
              <object name="Label" />
              <object template="Panel" name="Second" mode="Beta" />
            </object>
            """);

        var dialog = Load("Dialog");
        var title = dialog.Find("Title")!;
        var cell = dialog.GetComponent<TestCell>()!;

        Assert.Equal(new Vector2(100, 50), dialog.Size);
        Assert.Equal(0.7f, Assert.Single(dialog.Components.OfType<CanvasGroup>()).Alpha);
        Assert.Equal((5, 2f, false), (title.GetComponent<TestCell>()!.amount, title.GetComponent<TestCell>()!.ratio, title.ActiveSelf));
        Assert.Equal(["Title", "Content", "Icon"], dialog.Children.Select(child => child.Name));
        Assert.Equal(["Label", "Second"], dialog.Find("Content")!.Children.Select(child => child.Name));
        // A component on the including object knows the included parts, a value without an owner goes to one of them.
        Assert.Equal(dialog.Find("Icon"), cell.icon!.Object);
        Assert.Equal(TestMode.Beta, dialog.Find("Content/Second/Title")!.GetComponent<TestCell>()!.mode);
    }

    [Fact]
    public void A_template_that_begins_with_another_passes_on_what_it_is_told()
    {
        Write("Plain", """<object component="Button"><object name="Body"><slot /></object><object name="Title" text="a" /><object name="Foot" /></object>""");
        Write("Red", """<object template="Plain" Title.color="#FF0000" />""");
        Write("Shelf", """<object><object name="Lower" template="Red" Title.fontSize="50" text="b"><object name="Inside" /></object></object>""");
        Write("Room", """<object template="Shelf" Lower.Title.weight="ExtraBold" Lower.text="c" Lower.Foot.tag="end" />""");

        var lower = Load("Room").Find("Lower")!;
        var title = lower.Find("Title")!.GetComponent<Label>()!;

        Assert.Equal(
            ("c", new Color(1, 0, 0), 50f, FontWeight.ExtraBold), (title.Text, title.Color, title.FontSize, title.Weight));
        Assert.Equal("end", lower.Find("Foot")!.Tag);
        Assert.NotNull(lower.Find("Body/Inside"));
    }

    [Fact]
    public void Parts_of_the_same_name_are_told_apart_by_the_objects_that_hold_them()
    {
        Write("Price", """<object><object name="Amount" text="0" /></object>""");
        Write("Board", """
            <object>
              <object name="Upper"><object name="Deep"><object name="Title" text="a" /></object></object>
              <object name="Lower"><object name="Title" text="b" /><object name="Price" template="Price" /></object>
              <object name="Title" text="c" />
            </object>
            """);
        Write("Room", """<object template="Board" Upper.Title.text="1" Lower.Title.text="2" Title.text="3" Lower.Price.Amount.text="4" />""");

        Assert.Equal(["1", "2", "4", "3"], Load("Room").GetComponentsBelow<Label>().Select(label => label.Text));

        Write("Wrong", """<object template="Board" Upper.Price.Amount.text="4" Title.template="Price" />""");
        TemplateLibrary.Find("Wrong");
        Assert.Collection(
            Complaints,
            text => Assert.EndsWith("Wrong.xml(1): Title can't get another template from outside.", text),
            text => Assert.EndsWith("Wrong.xml(1): Upper has no part Price.", text));
    }

    [Fact]
    public void The_text_of_a_button_is_its_own_labels_whatever_was_added_to_it()
    {
        Write("Plain", """<object component="Button"><slot /><object name="Title" text="" /></object>""");
        Write("Priced", """<object template="Plain"><object name="Price" text="5" /></object>""");
        Write("Shop", """<object template="Priced" text="Buy" />""");

        Assert.Equal(["5", "Buy"], Load("Shop").GetComponentsBelow<Label>().Select(label => label.Text));
    }

    [Fact]
    public void A_button_may_hold_a_figure_whose_parts_have_no_names()
    {
        Directory.CreateDirectory(Path.Combine(_root, "data/sprites"));
        File.WriteAllText(Path.Combine(_root, "data/sprites/Lamp.svg"), """<svg viewBox="0 0 9 9"><rect /><g id="Arm"><rect /></g></svg>""");
        Write("Row", """<object component="Button"><object name="Lamp" component="Figure" picture="Lamp" /></object>""");

        Assert.Equal(["", "Arm"], Load("Row").Find("Lamp")!.Children.Select(part => part.Name));
    }

    [Fact]
    public void A_call_goes_to_the_nearest_component_that_can_do_it()
    {
        Write("Row", """
            <object component="TestCell">
              <object name="Go" component="Button" onClick="Press(hard)" />
              <object name="Stop" component="Button" onClick="Press" />
            </object>
            """);

        var row = Load("Row").Copy();
        row.Find("Go")!.GetComponent<Button>()!.Click();
        row.Find("Stop")!.GetComponent<Button>()!.Click();

        Assert.Equal(["hard", "plainly"], row.GetComponent<TestCell>()!.names);
        Assert.Empty(TemplateLibrary.Find("Row")!.GetComponent<TestCell>()!.names);
    }

    [Fact]
    public void In_a_group_an_object_gets_the_size_that_it_asks_for()
    {
        Write("Column", """
            <object component="VerticalGroup" size="300 500">
              <object name="Head" size="* 40" component="HorizontalGroup" />
              <object name="Rest" />
              <object name="Foot" size="100 60" />
            </object>
            """);

        var column = Load("Column").Copy();
        Frames(1);

        Assert.Equal(
            [new Vector2(300, 40), new Vector2(300, 400), new Vector2(100, 60)], column.Children.Select(child => child.Size));
    }

    [Theory]
    [InlineData("""ignoresLayout="true" component="HorizontalGroup LayoutElement" />""")]
    [InlineData("""component="HorizontalGroup"><LayoutElement ignoresLayout="true" /></object>""")]
    public void What_ignores_its_group_still_grows_with_its_content(string rest)
    {
        Write("Badge", $"""<object component="VerticalGroup" size="300 500"><object name="Mark" size="auto 40" padding="25" {rest}</object>""");

        var badge = Load("Badge").Copy();
        Frames(1);

        Assert.Equal(new Vector2(50, 40), badge.Find("Mark")!.Size);
    }

    [Theory]
    [InlineData("""<object><object name="A" colour="red" /></object>""", "No component of A has a field colour.")]
    [InlineData("""<object><TestCell amuont="1" /></object>""", "TestCell has no field amuont.")]
    [InlineData("""<object component="TestCel" />""", "There is no component TestCel.")]
    [InlineData("""<object><widget /></object>""", "Unknown element widget.")]
    [InlineData("""<object component="TestCell" mode="Gamma" />""", "\"Gamma\" is none of Alpha, Beta.")]
    [InlineData("""<object component="TestCell" amount="many" />""", "\"many\" is no Int32.")]
    [InlineData("""<object component="TestCell" chosen="Nobody" />""", "There is no part Nobody.")]
    [InlineData("""<object component="TestCell"><object name="Icon" /></object>""", "Icon has no CanvasGroup.")]
    [InlineData("""<object component="TestCell" cellPrefab="Nobody" />""", "There is no template Nobody.")]
    [InlineData("""<object><object template="Wrong" /></object>""", "Wrong would hold itself.")]
    [InlineData("""<object component="Button" onClick="Dance" />""", "Nothing here can do Dance.")]
    [InlineData("""<object sprite="Nothing" />""", "There is no sprite Nothing.")]
    [InlineData("""<object><object template="Nobody" /></object>""", "There is no template Nobody.")]
    [InlineData("""<object size="wide 3" />""", "\"wide\" is no number.")]
    [InlineData("""<object>text</object>""", "Text has no place here: text")]
    [InlineData("""<object><object name="" /></object>""", "A name can't be empty.")]
    [InlineData("""<object><object name="A" B.text="b"><object name="B" /></object></object>""", "B.text means a part of an included template, but none is included.")]
    public void What_makes_no_sense_is_an_error_with_its_place(string text, string message)
    {
        Write("Wrong", "\n" + text);

        TemplateLibrary.Find("Wrong");

        Assert.Equal($"{Path.Combine("data", "templates", "Wrong.xml")}(2): {message}", Assert.Single(Complaints));
    }

    [Fact]
    public void An_error_in_an_included_template_is_told_once()
    {
        Write("Wrong", """<object component="Nonsense" />""");
        Write("First", """<object template="Wrong" />""");
        Write("Second", """<object template="Wrong" />""");

        TemplateLibrary.LoadAll();

        Assert.Contains("Wrong.xml(1)", Assert.Single(Complaints));
    }

    [Fact]
    public void A_broken_file_and_a_missing_one_give_nothing()
    {
        Write("Broken", "<object>\n<object>\n</object>");
        Write("Closed", "<object>\n</object>\n</object>\n<object />");
        Write("Endless", $"""<object component="{string.Concat(Enumerable.Repeat("Image ", 2000))}" />""");

        Assert.Null(TemplateLibrary.Find("Broken"));
        Assert.Null(TemplateLibrary.Find("Closed"));
        Assert.Null(TemplateLibrary.Find("Endless"));
        Assert.Null(TemplateLibrary.Find("Missing"));
        Assert.Collection(
            Complaints,
            text => Assert.Contains("Broken.xml(3): ", text),
            text => Assert.Contains("Closed.xml(3): ", text),
            text => Assert.Contains("Endless.xml(1): ", text));
    }

    [Fact]
    public void A_hundred_levels_are_enough_in_a_file_and_in_those_that_it_includes()
    {
        Write("Deep", Nest(100, ""));
        Write("Deeper", "\n" + Nest(101, ""));
        Write("Together", Nest(50, "\n<object template=\"Half\" />"));
        Write("Half", Nest(51, ""));

        Load("Deep");
        Assert.Null(TemplateLibrary.Find("Deeper"));
        TemplateLibrary.Find("Together");

        Assert.Collection(
            Complaints,
            text => Assert.Contains("Deeper.xml(2): There are more than 100 levels.", text),
            text => Assert.EndsWith("Half.xml(1): There are more than 100 levels.", text));

        static string Nest(int levels, string inside) =>
            string.Concat(Enumerable.Repeat("<object>", levels)) + inside + string.Concat(Enumerable.Repeat("</object>", levels));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_root, recursive: true);
    }

    private SceneObject Load(string name)
    {
        var template = TemplateLibrary.Find(name);
        Assert.Empty(Complaints);
        return template!;
    }

    private void Write(string name, string text)
    {
        var folder = Path.Combine(_root, "data/templates");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, name + ".xml"), text);
        TemplateLibrary.Reset();
    }
}
