using System.Numerics;
using Engine.Ui;
using Game.Battle;

namespace Game.Services;

/// <summary>A short message that fades in and out by itself.</summary>
public sealed partial class TipsUICtrl : FadingTip, IUpdate
{
    /// <summary>How far above the middle of the screen messages begin in a fight: on the shut door at the top, where nobody plays.</summary>
    private const float FightY = 470;

    /// <summary>
    /// How far above the middle of the screen they stand in a battle while doors are open: so far below the one at the top that two of them hide
    /// nothing of its sign.
    /// </summary>
    private const float OpenDoorY = 262;

    /// <summary>How far above the middle of the screen other messages begin.</summary>
    private const float UsualY = 90;

    private const float LineHeight = 30;

    /// <summary>At home a message fits between what the hero wears on both sides of him.</summary>
    private const float FightWidth = 680, HomeWidth = 480;

    /// <summary>What stays free beside a line: the rim, and the room that the next word did not find.</summary>
    private const float LineMargin = 60;

    private const float UsualSize = 22, LargeSize = 34;

    [View] public Label Text1 = null!;
    [View] public CanvasGroup Group = null!;
    [View] private HugLayout Image_BG = null!;

    private BattleText notice = null!;
    private bool isOnDoor;

    /// <summary>Null where there is no door.</summary>
    private static bool? IsDoorOpen => GameLogic.InGame ? GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() : null;

    protected override CanvasGroup FadingGroup => Group;

    protected override RectTransform Plate => (RectTransform)Text1.Transform.Parent!;

    /// <summary>By how much it is higher than a message of one line.</summary>
    public float ExtraHeight => Plate.Size.Y - LineHeight;

    public TipMessage Message { get; private set; }

    public void Init(TipMessage message, Color color, float seconds)
    {
        Message = message;
        Text1.FontSize = message is { IsOfHero: true, IsGain: true } && !BattleTime.IsRunning ? LargeSize : UsualSize;
        Write(message.Text, color);
        isOnDoor = BattleTime.IsRunning && IsDoorOpen == false;
        var battleY = isOnDoor ? FightY : OpenDoorY;
        var lowestLineY = BattleTime.IsRunning ? battleY : UsualY + Lift;
        var position = new Vector2(0, lowestLineY + ExtraHeight / 2);
        if (BattleTime.IsRunning)
            position.Y -= notice.FindDrop(position, Plate.Size);
        Play(new(position, 0), seconds);
    }

    /// <summary>Makes room for the sign of a door that opens.</summary>
    void IUpdate.Update()
    {
        if (!isOnDoor || IsDoorOpen != true)
            return;
        isOnDoor = false;
        MoveUp(OpenDoorY - FightY);
    }

    /// <summary>Says something else in the same place, and stays as long as a new message.</summary>
    public void Rewrite(TipMessage message, float seconds)
    {
        Message = message;
        Write(message.Text, Text1.Color);
        Prolong(seconds);
    }

    /// <summary>Shows a text that does not move.</summary>
    /// <param name="y">How far above the middle of the screen.</param>
    [ForScripts]
    public void InitNotAni(string text, float y)
    {
        Message = new(text);
        Write(text, Color.White);
        ShowStill(new(0, y, 0));
    }

    protected override void Awake() => notice = BattleText.KeepClear(Plate.SceneObject, TextRank.Message);

    /// <summary>Sets the text, and makes its background as high as all lines. A text that is too wide goes on in the next line.</summary>
    private void Write(string text, Color color)
    {
        Text1.Text = text;
        Text1.Color = color;
        Image_BG.MaxLength = BattleTime.IsRunning ? FightWidth : HomeWidth;
        Text1.MaxLines = 1 + text.Count('\n') + (int)(Text1.PreferredWidth / (Image_BG.MaxLength - LineMargin));
        Plate.Size = Plate.Size with { Y = LineHeight * Text1.MaxLines * Text1.FontSize / UsualSize };
    }
}
