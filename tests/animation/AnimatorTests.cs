using System.Numerics;
using Halvix;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Engine.Time;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Animation;

public class AnimatorTests : SceneTest
{
    private readonly Teller _teller;
    private readonly SceneObject _lamp;
    private readonly Animator _animator;

    public AnimatorTests()
    {
        _teller = new SceneObject("Gate").AddComponent<Teller>();
        var figure = new SceneObject("Figure", _teller.Object);
        _lamp = new SceneObject("Lamp", new SceneObject("Body", figure)) { AnchoredPosition = new Vector2(5, 50), LocalScale = new Vector2(2) };
        _lamp.AddComponent<Image>();
        _animator = figure.AddComponent<Animator>();
    }

    [Fact]
    public void A_state_moves_parts_from_how_they_rest_and_what_it_leaves_out_rests()
    {
        Load("""
            <state name="Walk" length="1" loops="true">
              <part name="Lamp" move="0: 0 0 Linear, 1: 10 20 Linear" turn="0: 0, 0.5: 40 Linear" scale="0.5" alpha="0.5" active="0: true, 0.5: false" />
            </state>
            <state name="Stand"><part name="this" scale="3" /></state>
            """);
        Assert.Equal(new Vector2(5, 50), _lamp.AnchoredPosition);
        Assert.Equal(Vector2.One, _lamp.LocalScale);
        Frames(1, 0.25);
        Assert.Equal(new Vector2(7.5f, 55), _lamp.AnchoredPosition);
        Assert.Equal(20, _lamp.LocalRotation, 0.001f);
        Assert.Equal(0.5f, _lamp.GetComponent<CanvasGroup>()!.Alpha);
        Assert.True(_lamp.ActiveSelf);
        Frames(1, 0.25);
        Assert.False(_lamp.ActiveSelf);
        Frames(3, 0.25);
        Assert.Equal(new Vector2(7.5f, 55), _lamp.AnchoredPosition);

        _animator.Play("Stand");
        Assert.Equal("Stand", _animator.State);
        Assert.Equal((new Vector2(5, 50), new Vector2(2), 0f, true), (_lamp.AnchoredPosition, _lamp.LocalScale, _lamp.LocalRotation, _lamp.ActiveSelf));
        Assert.Equal(new Vector2(3), _animator.Object.LocalScale);
    }

    [Fact]
    public void A_part_can_have_a_time_of_its_own()
    {
        Load("""<state name="Sway"><part name="Lamp" every="0.4" turn="0: 0, 0.2: 10 Linear, 0.4: 0 Linear" /></state>""");
        Frames(1, 0.3);
        Assert.Equal(5, _lamp.LocalRotation, 0.01f);
        Frames(3, 0.3);
        Assert.Equal(0, _lamp.LocalRotation, 0.01f);
        Frames(1, 0.3);
        Assert.Equal(5, _lamp.LocalRotation, 0.01f);
    }

    [Fact]
    public void A_state_can_move_in_fewer_steps_than_there_are_frames()
    {
        Load("""
            <state name="Glow" posesPerSecond="2"><part name="Lamp" turn="0: 0, 2: 20 Linear" /></state>
            <state name="Flare" like="Glow" />
            <state name="Fly"><part name="Lamp" turn="0: 0, 2: 20 Linear" /></state>
            """);
        foreach (var (state, turn) in new[] { ("Glow", 5), ("Flare", 5), ("Fly", 9) })
        {
            _animator.Play(state);
            Frames(3, 0.3);
            Assert.Equal(turn, _lamp.LocalRotation, 0.01f);
        }
    }

    [Fact]
    public void Events_fire_on_entry_on_the_way_and_at_the_end_however_long_a_frame_lasts()
    {
        Load("""
            <state name="Pour" length="0.1" next="Drip">
              <event at="0" call="Tell(enter)" /><event at="0.1" call="Pay" /><event at="0.05" call="Fail" />
            </state>
            <state name="Drip" length="0.1" loops="true"><event at="0" call="Tell(drip)" /></state>
            """);
        Assert.Equal("enter", _teller.Told());
        Frames(1, 0.25);
        Assert.Equal("Pay, drip, drip", _teller.Told());
        Assert.Equal(["InvalidOperationException: broken"], Complaints);
    }

    [Fact]
    public void Playing_the_present_state_again_lets_it_go_on()
    {
        Load("""
            <go when="Swing" to="Swing" />
            <state name="Swing" length="1" loops="true"><part name="Lamp" turn="0: 0, 1: 10 Linear" /><event at="0" call="Pay" /></state>
            """, "triggers=\"Swing\"");
        _animator.SetTrigger("Swing");
        Frames(1, 0.25);
        _animator.Play("Swing");
        Frames(1, 0.25);
        Assert.Equal(5, _lamp.LocalRotation, 0.001f);
        Assert.Equal("Pay", _teller.Told());
    }

    [Fact]
    public void A_frames_time_comes_before_its_triggers()
    {
        Load("""
            <go when="Leave" to="Gone" />
            <state name="Load" length="5"><event at="1" call="Pay" /></state>
            <state name="Gone"><event at="0" call="Tell(gone)" /></state>
            """, "triggers=\"Leave\"");
        Frames(3, 0.3);
        _animator.SetTrigger("Leave");
        Frames(1, 0.1);
        Assert.Equal("Pay, gone", _teller.Told());
    }

    [Fact]
    public void What_comes_up_in_a_step_is_drawn_as_it_was_told()
    {
        Load("""
            <state name="Closed"><go when="Drop" to="Drop" /></state>
            <state name="Drop"><part name="this" scale="3" /></state>
            """, "triggers=\"Drop\"");
        _animator.Object.SetActive(false);
        _teller.StartSteps(ShowAndTell());
        Frames(1);
        Assert.Equal(new Vector2(3), _animator.Object.LocalScale);

        IEnumerator<Wait> ShowAndTell()
        {
            yield return Wait.NextFrame;
            _animator.Object.SetActive(true);
            _animator.SetTrigger("Drop");
        }
    }

    [Fact]
    public void Conditions_lead_on_and_triggers_wait_for_the_state_that_takes_them()
    {
        Load("""
            <go when="State = 2 and not Boosted" to="Alarm" />
            <state name="Idle"><go when="Boosted" to="Run" /></state>
            <state name="Run"><go when="Jump and Boosted" to="Air" /><go when="not Boosted" to="Idle" /></state>
            <state name="Air" length="0.1" next="Run" />
            <state name="Alarm"><go when="State = 0" to="Idle" /></state>
            """, """triggers="Jump" bools="Boosted" integers="State" """);
        Assert.Equal("Idle", After(() => _animator.SetTrigger("Jump")));
        Assert.Equal("Run", After(() => _animator.SetBool("Boosted", true)));
        Assert.Equal("Air", After(() => { }));
        Assert.Equal("Run", After(() => Frames(1, 0.2)));
        Assert.Equal("Run", After(() => _animator.SetInteger("State", 2)));
        // A state's own ways out come first.
        Assert.Equal("Idle", After(() => _animator.SetBool("Boosted", false)));
        Assert.Equal("Alarm", After(() => { }));
        Assert.Equal("Idle", After(() => _animator.SetInteger("State", 0)));

        _animator.SetTrigger("State");
        _animator.Play("Swim");
        Assert.Equal(["Figure has no animation Trigger State.", "Figure has no animation state Swim."], Complaints);

        string After(Action tell)
        {
            tell();
            Frames();
            return _animator.State;
        }
    }

    [Fact]
    public void Code_can_ask_what_an_animator_can_be_told()
    {
        Load("<state name=\"A\" />", "triggers=\"Jump\" integers=\"State\"");
        Assert.True(AnimatorUtil.HasParameterOfType(_animator, "Jump", AnimatorParameterType.Trigger));
        Assert.True(AnimatorUtil.HasParameterOfType(_animator, AnimatorParameter.HashOf("State"), AnimatorParameterType.Integer));
        Assert.False(AnimatorUtil.HasParameterOfType(_animator, "State", AnimatorParameterType.Bool));
        Assert.False(AnimatorUtil.HasParameterOfType(_animator, "Fly", AnimatorParameterType.Trigger));
        Assert.False(AnimatorUtil.HasParameterOfType(null, "Jump", AnimatorParameterType.Trigger));
    }

    [Fact]
    public void It_starts_afresh_with_its_object_but_only_holds_still_while_disabled()
    {
        Load("""
            <state name="Start" length="0.5" next="Second"><go when="Skip" to="Second" /><event at="0" call="Tell(start)" /></state>
            <state name="Second"><part name="Lamp" alpha="0: 1 Linear, 1: 0 Linear" /></state>
            """, "triggers=\"Skip\"");
        Frames(3, 0.25);
        _animator.Enabled = false;
        Frames(3, 0.25);
        _animator.Enabled = true;
        Assert.Equal("Second", _animator.State);
        Assert.Equal(0.75f, _lamp.GetComponent<CanvasGroup>()!.Alpha, 0.001f);

        _animator.Object.SetActive(false);
        Assert.Equal("", _animator.State);
        _animator.SetTrigger("Skip");
        _animator.Play("Second");
        Frames(3, 0.25);
        Assert.Equal("start", _teller.Told());
        _animator.Object.SetActive(true);
        Frames();
        Assert.Equal("Start", _animator.State);
        Assert.Equal("start", _teller.Told());
        Assert.Equal(1, _lamp.GetComponent<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void Callbacks_may_lead_elsewhere()
    {
        var entered = new List<string>();
        _animator.StateEntered = state =>
        {
            entered.Add(state);
            if (state == "Second")
                _animator.Play("Third");
        };
        _teller.InCall = word => _animator.Object.SetActive(word != "off");
        Load("""
            <state name="First" length="0.1" next="Second"><event at="0" call="Tell(first)" /></state>
            <state name="Second"><event at="0" call="Tell(never)" /></state>
            <state name="Third" length="0.5"><event at="0.1" call="Tell(off)" /><event at="0.2" call="Tell(never)" /></state>
            """);
        Frames(5, 0.25);
        Assert.Equal(["First", "Second", "Third"], entered);
        Assert.Equal("first, off", _teller.Told());
    }

    [Fact]
    public void Another_table_starts_at_once_and_leaves_nothing_of_the_old_one()
    {
        Load("<state name=\"Old\"><part name=\"Lamp\" turn=\"45\" /></state>");
        Assert.Equal(45, _lamp.LocalRotation);
        Load("<state name=\"New\"><part name=\"Body\" turn=\"45\" /></state>");
        Assert.Equal("New", _animator.State);
        Assert.Equal(0, _lamp.LocalRotation);
    }

    [Fact]
    public void Real_time_goes_on_while_the_game_stands_still()
    {
        Load("<state name=\"A\" length=\"0.1\" next=\"B\" /><state name=\"B\" />");
        Clock.TimeScale = 0;
        Frames(2, 0.2);
        Assert.Equal("A", _animator.State);
        _animator.IsRealTime = true;
        Frames(1, 0.2);
        Assert.Equal("B", _animator.State);
    }

    [Theory]
    [InlineData("<state name=\"A\" next=\"B\" length=\"1\" />", "Test.xml(2): There is no state B.")]
    [InlineData("<state name=\"A\" loops=\"true\" />", "Test.xml(2): A state that goes on needs a length.")]
    [InlineData("<state name=\"A\" loops=\"true\" length=\"1,5\" />", "Test.xml(2): \"1,5\" is no time.")]
    [InlineData("<state name=\"A\" next=\"B\" length=\"1e-9\" /><state name=\"B\" like=\"A\" next=\"A\" length=\"0\" />", "Test.xml(2): A state that goes on needs a length.")]
    [InlineData("<state name=\"A\">\n<part name=\"X\" spin=\"3\" /></state>", "Test.xml(3): A part has no spin.")]
    [InlineData("<state name=\"A\"><part name=\"X\" turn=\"0: 3, 0: 4\" /></state>", "Test.xml(2): The times in \"0: 3, 0: 4\" don't rise.")]
    [InlineData("<state name=\"A\"><part name=\"X\" turn=\"fast\" /></state>", "Test.xml(2): \"fast\" is no Single.")]
    [InlineData("<state name=\"A\"><go when=\"Jump\" to=\"A\" /></state>", "Test.xml(2): \"Jump\" names no parameter.")]
    [InlineData("<state name=\"A\" /><stat name=\"B\" />", "Test.xml(2): stat has no place here.")]
    [InlineData("", "Test.xml(1): There is no state.")]
    public void Nonsense_is_told_with_file_and_line_and_does_no_harm(string states, string message)
    {
        _animator.Table = AnimationLibrary.Read("Test", $"<animator>\n{states}</animator>", "Test.xml");
        Frames(2);
        Assert.Equal(message, Complaints.First());
    }

    private void Load(string states, string parameters = "")
    {
        _animator.Table = AnimationLibrary.Read("Test", $"<animator {parameters}>{states}</animator>", "Test.xml");
        Assert.Empty(Complaints);
    }
}
