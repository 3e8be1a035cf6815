using static Game.App.NotifyConst.MatchDefenceTime;

namespace Screens.Battle;

/// <summary>Shows for a moment what the opponent has done.</summary>
public sealed partial class BattleMatchDefenceTime_InfoCtrl : Component
{
    private const float ShownSeconds = 3, SwingSeconds = 0.2f;

    [View] private RectTransform ani = null!;
    [View] private Label Text_Content = null!;
    [View] private Image Image_Icon = null!;

    private Sequence? hideDelay, motion;

    public void ShowInfo(string eventName, object? body)
    {
        show(true);
        Image_Icon.SceneObject.SetActive(body is int);
        if (body is int skill)
            SpriteManager.GetSkillIconByID(skill, Image_Icon);
        Text_Content.Text = eventName switch
        {
            MatchDefenceTime_other_learn_skill => Text("对战_学习了"),
            MatchDefenceTime_other_dead => Text("对战_死了"),
            _ => Text("对战_复活了"),
        };
        hideDelay?.Kill();
        hideDelay = Tweens.After(ShownSeconds, () => show(false));
    }

    public void show(bool isShown)
    {
        motion?.Kill();
        ani.SceneObject.SetActive(true);
        motion = Tweens.New().InRealTime().Change(SwingSeconds, progress => ani.LocalScale = new(1, isShown ? progress : 1 - progress, 1))
            .Call(() => ani.SceneObject.SetActive(isShown));
    }

    protected override void Awake() => ani.SceneObject.SetActive(false);

    protected override void OnDestroy()
    {
        hideDelay?.Kill();
        motion?.Kill();
    }
}
