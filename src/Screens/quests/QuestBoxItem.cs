using Screens.Shared;

namespace Screens.Quests;

/// <summary>A box of the day, with the progress since the box before it. Until it can be opened, a tap shows what is in it.</summary>
public sealed partial class QuestBoxItem : Component
{
    private const int ReadyEffect = 10008185;
    private const float TipSeconds = 1.5f;
    private const float ShakeSeconds = 0.5f, RestSeconds = 0.8f, ShakeDegrees = 8, SwingsPerShake = 2;

    /// <summary>The pictures of the boxes, each finer than the one before.</summary>
    private static readonly string[] boxSprites = ["chest", "chest.green", "chest.blue", "chest.violet", "chest.gold"];

    [View] private SceneObject mTween = null!, RewardParent = null!, mGetObj = null!;
    [View] private RewardZhanShiOne RewardCopyItem = null!;
    [View] private ButtonCtrl mBoxBtn = null!;
    [View] private Label mExpNumText = null!, mGetText = null!;
    [View] private Image mBoxTween = null!;
    [View] private ProgressTextCtrl mProgress = null!;

    private readonly EffectLoader light = new() { IsBehind = true };
    private RewardCells cells = null!;
    private Sequence? hideDelay, shake;
    private int index;
    private bool canClaim;

    /// <param name="previous">The previous box; null for the first one.</param>
    public void InitData(int index, QuestReward row, QuestReward? previous)
    {
        var box = Save.quest_lg.GetQuestBox();
        var isTaken = box.DailyFlag[index + 1];
        this.index = index;
        canClaim = !isTaken && box.DailyExp >= row.Exp;
        Hide();
        mExpNumText.Text = row.Exp.ToString();
        OnLanguageChange();
        cells.Show(row.Rewards.Rewards());
        mGetObj.SetActive(isTaken);
        SpriteManager.GetMain(isTaken ? "chest.open" : boxSprites[Math.Min(index, boxSprites.Length - 1)], mBoxTween);
        SetShaking(canClaim);
        var startPoints = previous?.Exp ?? 0;
        mProgress.max = row.Exp - startPoints;
        mProgress.current = box.DailyExp - startPoints;
    }

    public void OnLanguageChange() => mGetText.Text = Text("已领取");

    public void onClose()
    {
        Hide();
        SetShaking(false);
    }

    protected override void Awake()
    {
        cells = new(RewardParent, RewardCopyItem);
        mBoxBtn.onClick = () =>
        {
            if (canClaim)
            {
                SoundManager.Instance?.PlayUI(Sounds.Claim);
                Save.base_lg.QuestBox_GetReward(index + 1);
            }
            else if (mTween.ActiveSelf)
            {
                Hide();
            }
            else
            {
                mTween.SetActive(true);
                hideDelay = Tweens.After(TipSeconds, Hide).EndWith(this);
            }
        };
    }

    private void Hide()
    {
        hideDelay?.Kill();
        mTween.SetActive(false);
    }

    /// <summary>Lets a box shake and shine while it can be opened.</summary>
    private void SetShaking(bool isOn)
    {
        shake?.Kill();
        mBoxTween.Transform.EulerAngles = default;
        if (!isOn)
        {
            light.StopLoad();
            return;
        }

        light.PlayUIEffect(ReadyEffect, mBoxBtn.Transform, playSound: false);
        shake = Tweens.New().EndWith(this).InRealTime()
            .Change(ShakeSeconds, progress =>
            {
                var angle = ShakeDegrees * MathF.Sin(progress * MathF.Tau * SwingsPerShake);
                mBoxTween.Transform.EulerAngles = new(0, 0, angle);
            }, Ease.Linear)
            .Wait(RestSeconds).Loop();
    }
}
