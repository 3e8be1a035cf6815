// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Engine.Ui;
using Game.Services;

namespace Game.Battle;
/// <summary>Two buttons with the skills of the player's cards: each acts for a while, then it cools down, but only in fights.</summary>
public sealed class SkillCircleCtrl : Component, IUpdate
{
    public SceneObject? leftSkill { get; set; } = default !;
    public SceneObject? rightSkill { get; set; } = default !;
    public Image? leftSkillIcon { get; set; } = default !;
    public Image? rightSkillIcon { get; set; } = default !;
    public Image? leftSkillCDIcon { get; set; } = default !;
    public Image? rightSkillCDIcon { get; set; } = default !;
    public Button? leftButton { get; set; } = default !;
    public Button? rightButton { get; set; } = default !;

    public void UseLeftSkill() => throw new System.NotImplementedException();
    public void UseRightSkill() => throw new System.NotImplementedException();
    /// <summary>Between the last monster of a room and the next room no time counts.</summary>
    public static void PauseSkillCD(bool isPause) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    private sealed class Side(string card)
    {
        public void Init(SceneObject? root, Image? icon, Image? cover, Button? button) => throw new System.NotImplementedException();
        public void Use() => throw new System.NotImplementedException();
        public void Step() => throw new System.NotImplementedException();
    }
}
