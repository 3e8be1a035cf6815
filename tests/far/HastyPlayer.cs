using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Ui;
using Presses;
using Screens.Home;
using static Game.Ui.WindowID;

namespace Far;

/// <summary>A player at home who presses on before the server has answered, or does the same again next to the server.</summary>
public sealed partial class HastyPlayer
{
    /// <summary>Frames in which a near server has answered, and what comes of it rests.</summary>
    public const int Settle = 60;

    /// <summary>Frames in which a page has shown what has come.</summary>
    public const int LongestShow = 400;

    private const int LongestFilm = 1200, MostWindows = 10;

    /// <summary>How long a finger is on its way, in seconds.</summary>
    private const double AimSeconds = 0.15;

    private readonly FarGame game;
    private readonly Presser presser;
    private readonly double startTime = GameTime.RealNow;

    /// <summary>What he goes for. When his finger lands, a late answer may have changed what he sees.</summary>
    private (Control Control, Deed? Deed) target;

    private bool hasPressedOn, hasUnknownPress;

    /// <summary>Called when a press of his begins to do its work.</summary>
    public event Action<Control>? Landed;

    public HastyPlayer(FarGame game)
    {
        this.game = game;
        presser = new(game.Server);
        NotePresses();
    }

    /// <summary>Whether he could not do a press again, because something lay over it.</summary>
    public bool HasMissed { get; private set; }

    /// <summary>The presses that were carried out.</summary>
    public List<Deed> Deeds { get; } = [];

    /// <summary>Whether he has pressed on after the game had asked the server for something, and all presses can be done again.</summary>
    public bool IsComparable => hasPressedOn && !hasUnknownPress;

    private static bool IsAtHome => WindowUI.IsWindowOpened(WindowID_Main) && !WindowUI.IsWindowOpened(WindowID_BattleLoad);

    /// <summary>Controls that lead neither into a battle nor to another account or language.</summary>
    public static List<Control> FindHomeControls() => Deed.Controls.FindAll(static control =>
        control is ButtonCtrl { onClick: not null } or Button { Click: not null } or Toggle { IsOn: false }
        && !LeadsAway().IsMatch(control.SceneObject.Name) && Presser.IsFree(control));

    public void Begin(Beginning beginning)
    {
        presser.Open(beginning.Page, []);
        if (beginning.Window != WindowID_Main && Home.Show(beginning.Window) is not null)
        {
            Home.Choose(beginning.Window, beginning.Tab);
            FarGame.Run(Settle);
        }

        Deeds.Clear();
        game.Line.Requests.Clear();
        hasPressedOn = hasUnknownPress = false;
    }

    /// <summary>Presses one thing after the other, whatever is still unanswered, and waits for all answers in the end.</summary>
    /// <returns>What he went for, also where his finger pressed nothing.</returns>
    public List<string> PressOn(int presses, Luck luck, Curiosity curiosity)
    {
        var steps = new List<string>();
        game.Line.Delay = luck.DrawDelay();
        while (steps.Count < presses && IsAtHome)
        {
            steps.Add(PressSomething(luck, curiosity));
            FarGame.Run(luck.Draw(3) == 0 ? luck.Draw(60) : luck.Draw(8));
        }

        FarGame.Run((int)(3 * 60 * game.Line.Delay) + Settle);
        game.Line.Delay = 0;
        return steps;
    }

    /// <summary>Does what was done before.</summary>
    /// <param name="pause">Frames after each press; null to press in the same moments as before.</param>
    public void Repeat(IEnumerable<Deed> deeds, int? pause)
    {
        var left = deeds.ToList();
        while (left.Count > 0)
        {
            if (pause is not null)
                Uncover(left);
            var deed = left[0];
            left.RemoveAt(0);
            while (pause is null && GameTime.RealNow - startTime < deed.Time - AimSeconds)
                FarGame.Run(1);
            if (deed.IsBackKey)
                BackKey.Instance.Press();
            else if (FindFree(deed, pause is null ? 0 : LongestShow) is { } control)
                presser.Act(control);
            else
                HasMissed |= deed.FindControl() is { IsUsable: true };
            WatchFilm();
            FarGame.Run(pause ?? 0);
        }
    }

    /// <summary>What he has pressed, once nothing lies over it any more.</summary>
    /// <param name="patience">Frames that he waits for it.</param>
    public static Control? FindFree(Deed deed, int patience)
    {
        for (var frame = 0; ; frame++)
        {
            if (deed.FindControl() is { } control && Presser.IsFree(control))
                return control;
            if (frame >= patience)
                return null;
            FarGame.Run(1);
        }
    }

    /// <summary>Watches what still comes, and then looks at the pages on which news are told.</summary>
    public void LookAround()
    {
        FarGame.Run(LongestShow);
        foreach (var page in (PAGE_TYPE[])[PAGE_TYPE.PET, PAGE_TYPE.TRIBE, PAGE_TYPE.TRIBE])
        {
            if (!IsAtHome)
                return;
            CloseWindows();
            presser.Open(page, []);
            FarGame.Run(2 * Settle);
        }

        CloseWindows();
    }

    private static void WatchFilm()
    {
        for (var frame = 0; frame < LongestFilm && WindowUI.IsWindowOpened(WindowID_AdInside); frame++)
            FarGame.Run(1);
    }

    private string PressSomething(Luck luck, Curiosity curiosity)
    {
        const int PressesPerBackKey = 8;
        var goesBack = BackKey.Instance.Steps.Count > 0 && luck.Draw(PressesPerBackKey) == 0;
        if (!goesBack && curiosity.Choose(FindHomeControls()) is { } control)
            return Press(control);
        PressBackKey();
        return "back";
    }

    /// <summary>Goes for a control, and watches the film that may begin.</summary>
    /// <returns>What it was called.</returns>
    public string Press(Control control)
    {
        target = (control, Deed.On(control));
        var name = Presser.NameOf(control);
        presser.Act(control);
        WatchFilm();
        return name;
    }

    /// <summary>It counts only if something goes because of it.</summary>
    private void PressBackKey()
    {
        var deed = Deed.PressBackKey();
        var steps = BackKey.Instance.Steps;
        BackKey.Instance.Press();
        if (!steps.SequenceEqual(BackKey.Instance.Steps))
            Note(deed);
    }

    private void Note(Deed? deed)
    {
        hasUnknownPress |= deed is null; // the page was just turned
        if (deed is null)
            return;
        Deeds.Add(deed with { Time = GameTime.RealNow - startTime });
        hasPressedOn |= game.Line.Requests.Count > 0;
    }

    /// <summary>Some presses press other buttons. Only the first one is the player's.</summary>
    private void NotePresses()
    {
        var rule = Singletons.Get<PressRule>();
        var apply = rule.Apply;
        var isPressing = false;
        rule.Apply = (control, work) => apply(control, () =>
        {
            var isOwn = !isPressing;
            if (isOwn)
            {
                Note(control == target.Control ? target.Deed : Deed.On(control));
                Landed?.Invoke(control);
            }

            isPressing = true;
            try
            {
                work();
            }
            finally
            {
                isPressing = !isOwn;
            }
        });
    }

    /// <summary>What has come to be read lies over what was pressed next, or is answered by a later press.</summary>
    private void Uncover(List<Deed> deeds)
    {
        for (var windows = 0; windows < MostWindows && !deeds[0].IsInFront; windows++)
            if (Presser.Front != WindowID_Main && deeds.Find(static deed => deed.IsInFront) is { } answer)
            {
                deeds.Remove(answer);
                deeds.Insert(0, answer);
            }
            else
            {
                CloseFront();
            }
    }

    private void CloseWindows()
    {
        for (var windows = 0; windows < MostWindows && Presser.Front != WindowID_Main; windows++)
            CloseFront();
    }

    private void CloseFront()
    {
        var front = Presser.Front;
        BackKey.Instance.Press();
        FarGame.Run(Settle);
        if (front != Presser.Front || Sight.Parts<ButtonCtrl>(front).Find(IsWayOut) is not { } wayOut)
            return;
        presser.Act(wayOut);
        FarGame.Run(Settle);
    }

    private static bool IsWayOut(ButtonCtrl button) => Closes().IsMatch(button.SceneObject.Name) && Presser.IsFree(button);

    [GeneratedRegex("Start|Training|Match|ChangeAccount|Language|Challenge|Button_Battle")]
    private static partial Regex LeadsAway();

    [GeneratedRegex("Close|Mask|Shadow|Sure|OK", RegexOptions.IgnoreCase)]
    private static partial Regex Closes();
}
