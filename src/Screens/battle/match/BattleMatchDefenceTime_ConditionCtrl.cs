using System.Numerics;
using Game.Battle;
using Qel.Util;

namespace Screens.Battle;

/// <summary>How the match stands: the bar belongs to whoever has more.</summary>
public sealed partial class BattleMatchDefenceTime_ConditionCtrl : Component, IMatchScreen
{
    private const float Leads = 1.35f, Pulse = 1.5f, PulseTime = 0.1f, Shake = 5;

    [View] private Label Text_Time = null!, Text_Me_Name = null!, Text_Me_Score = null!, Text_Other_Name = null!, Text_Other_Score = null!;
    [View] private RectTransform Progress_BG = null!, Progress_Me = null!, Progress_Other = null!, Progress_Light = null!;
    [View] private BattleMatchDefenceTime_InfoCtrl mInfoCtrl = null!;

    private int score_me, score_other;
    private Label? t_name;
    private Sequence? seq_name;

    public void SetTime(int seconds) => Text_Time.Text = Utils.GetSecond2String(seconds);

    public void SetMeName(string name) => Text_Me_Name.Text = name;

    public void SetOtherName(string name) => Text_Other_Name.Text = name;

    public void SetMeScore(int score)
    {
        score_me = score;
        Text_Me_Score.Text = $"{score}";
        UpdateBar();
    }

    public void SetOtherScore(int score)
    {
        score_other = score;
        Text_Other_Score.Text = $"{score}";
        UpdateBar();
    }

    public bool isWin() => score_me > score_other;

    public void ShowInfo(string eventname, object? body) => mInfoCtrl.ShowInfo(eventname, body);

    public void End()
    {
        var fallen = SceneObject.GetComponentInChildren<BattleMatchDefenceTime_DeadCtrl>(alsoInactive: true);
        fallen?.Deinit();
        fallen?.Show(false);
    }

    protected override void OnDestroy() => seq_name?.Kill();

    private void UpdateBar()
    {
        var allwidth = Progress_BG.Rect.Width;
        if (score_other == 0)
        {
            var isAhead = score_me != 0;
            Lay(isAhead ? allwidth : allwidth / 2, isAhead ? 0 : allwidth / 2, isAhead ? allwidth / 2 : 0);
            return;
        }

        var mine = (float)score_me / (score_me + score_other) * allwidth;
        Lay(mine, allwidth - mine, mine - allwidth / 2);
        PulseName(score_me == score_other ? null : score_me > score_other ? Text_Me_Name : Text_Other_Name);
    }

    private void Lay(float mine, float others, float light)
    {
        Progress_Me.SizeDelta = Progress_Me.SizeDelta with { X = mine };
        Progress_Other.SizeDelta = Progress_Other.SizeDelta with { X = others };
        Progress_Light.AnchoredPosition = new(light, 0);
    }

    /// <summary>The name of whoever leads cannot keep still.</summary>
    private void PulseName(Label? leader)
    {
        if (leader == t_name)
            return;
        seq_name?.Kill();
        if (t_name is not null)
            (t_name.Transform.LocalScale, t_name.Transform.LocalEulerAngles) = (Vector3.One, default);
        t_name = leader;
        if (leader is null)
            return;
        seq_name = Tweens.New().RealTime().Change(PulseTime, part =>
        {
            leader.Transform.LocalScale = new(float.Lerp(Leads, Pulse, part));
            leader.Transform.LocalEulerAngles = new(0, 0, MathF.Sin(part * MathF.Tau) * Shake * (1 - part));
        }).Loop(back: true);
    }
}
