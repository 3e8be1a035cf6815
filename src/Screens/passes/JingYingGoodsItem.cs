using System.Collections.Frozen;

namespace Screens.Passes;

/// <summary>One gift of the acorn pass. It is claimed by a tap; before that and afterwards a tap tells what it holds.</summary>
public sealed partial class JingYingGoodsItem : Component
{
    [View] private ButtonCtrl mBtn = null!;
    [View] private SceneObject BgImage = null!, BgImage2 = null!, GetObj = null!;
    [View] private Image IconImage = null!;
    [View] private RectTransform LockObj = null!;
    [View] private RedNodeCtrl mRedNode = null!;

    /// <summary>The lights of the great gifts, by their pictures.</summary>
    private static readonly FrozenDictionary<string, int> lights = new Dictionary<string, int>
    {
        ["JingYing43"] = 10008197,
        ["JingYing50"] = 10008310,
        ["JingYing52"] = 10008311,
    }.ToFrozenDictionary();

    private readonly EffectLoader claim = new(), shine = new();

    public void Show(PassLevel level, bool isFree, Action<PassLevel, bool, Transform> tell)
    {
        var elite = PassKind.Elite;
        var isTaken = elite.IsTaken(level, isFree);
        var isOpen = elite.IsReached(level) && (isFree || elite.HasLane);
        BgImage.SetActive(!isFree);
        BgImage2.SetActive(isFree);
        var icon = ElitePass.Icon(level, Save.Badges.PassEdition, isFree) ?? "";
        SpriteManager.GetUICommon(icon, IconImage);
        if (lights.TryGetValue(icon, out var light))
            shine.PlayUIEffect(light, IconImage.Transform);
        else
            shine.StopLoad();
        GetObj.SetActive(isTaken);
        LockObj.SceneObject.SetActive(!isOpen);
        LockObj.AnchoredPosition = isFree ? new(81.2f, -30.2f) : new(133, 25);
        mRedNode.Warn(isOpen && !isTaken);
        mBtn.onClick = () =>
        {
            if (isTaken || !isOpen)
                tell(level, isFree, Transform);
            else
                Ask(level, isFree);
        };
    }

    public void PlayClaim([IdOf("Fx_fx")] int effect) => claim.PlayUIEffect(effect, IconImage.Transform);

    public void Release()
    {
        claim.StopLoad();
        shine.StopLoad();
    }

    private static void Ask(PassLevel level, bool isFree) => JingYingUICtrl.Ask(Text("领取奖励"), () =>
    {
        if (PassKind.Elite.IsTaken(level, isFree))
            return;
        SoundManager.Instance?.PlayUI(Sounds.Claim);
        Save.base_lg.Passport_GetReward(isFree, level.ID);
    }, ElitePass.Gifts(level, Save.Badges.PassEdition, isFree).Rewards());
}
