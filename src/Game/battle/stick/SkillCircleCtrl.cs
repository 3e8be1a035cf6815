using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>Two buttons with the skills of the player's cards: each acts for a while, then it cools down, but only in fights.</summary>
public sealed partial class SkillCircleCtrl : Component, IUpdate
{
    private readonly Side left = new("cid_201");
    private readonly Side right = new("cid_206");

    [View] private SceneObject leftSkill = null!, rightSkill = null!;
    [View] private Image leftSkillIcon = null!, rightSkillIcon = null!, leftSkillCDIcon = null!, rightSkillCDIcon = null!;
    [View] private Button leftButton = null!, rightButton = null!;

    [ForScripts]
    public void UseLeftSkill() => left.Use();

    [ForScripts]
    public void UseRightSkill() => right.Use();

    /// <summary>Between the last monster of a room and the next room no time counts.</summary>
    public static void PauseSkillCD(bool isPause) => StickState.Current.SkillsRest = isPause;

    protected override void OnEnable()
    {
        left.Init(leftSkill, leftSkillIcon, leftSkillCDIcon, leftButton);
        right.Init(rightSkill, rightSkillIcon, rightSkillCDIcon, rightButton);
    }

    public void Update()
    {
        if (StickState.Current.SkillsRest)
            return;
        left.Step();
        right.Step();
    }

    private sealed class Side(string card)
    {
        [IdOf("Skill_skill")] private int skill;
        private float coolDown = 60;
        private float active = 5;

        /// <summary>Seconds until it can be used again.</summary>
        private float left;
        private Image cover = null!;

        public void Init(SceneObject root, Image icon, Image cover, Button button)
        {
            this.cover = cover;
            skill = LocalSave.Instance.GetCardSkill(card);
            if (LocalModelManager.Instance.Skill_skill.GetBeanById(skill)?.Args is { } args)
            {
                coolDown = args.Length >= 1 ? Seconds(args[0], coolDown) : coolDown;
                active = args.Length >= 2 ? Seconds(args[1], active) : active;
            }

            root.SetActive(skill != 0);
            SpriteManager.GetSkillIconByID(skill, icon);
            button.Click = Use;
            Show();
        }

        public void Use()
        {
            if (skill == 0 || left > 0)
                return;
            left = coolDown;
            if (GameLogic.Self is { } hero)
            {
                hero.AddSkill(skill, 1, -1);
                hero.After(active, () => hero.RemoveSkill(skill));
            }

            Show();
        }

        public void Step()
        {
            if (left <= 0)
                return;
            left -= GameTime.Delta;
            Show();
        }

        /// <summary>The seconds that a skill's row gives; most rows hold something else there.</summary>
        private static float Seconds(string text, float usual) => ValueHelper.ConvertFloat(text, out var seconds) ? seconds : usual;

        private void Show() => cover.FillAmount = Math.Clamp(left / Math.Max(coolDown, 0.01f), 0, 1);
    }
}
