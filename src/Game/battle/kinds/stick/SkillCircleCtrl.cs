/*
 * Runs two skill buttons, each through its own Side, which holds the skill, its times and the
 * remaining wait. Awake binds each Side to its scene objects, and until then its skill is 0 and
 * Use does nothing. A press or a call from outside ends in the same Use, which starts the wait;
 * Update then counts it down each frame unless the shared SkillsRest flag is set.
 */
using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>Two buttons with the skills of the player's cards: each acts for a while, then it cools down, but only in fights.</summary>
public sealed class SkillCircleCtrl : Component, IUpdate
{
    private readonly Side left = new("cid_201");
    private readonly Side right = new("cid_206");

    public SceneObject? leftSkill { get; set; }

    public SceneObject? rightSkill { get; set; }

    public Image? leftSkillIcon { get; set; }

    public Image? rightSkillIcon { get; set; }

    public Image? leftSkillCDIcon { get; set; }

    public Image? rightSkillCDIcon { get; set; }

    public Button? leftButton { get; set; }

    public Button? rightButton { get; set; }

    public void UseLeftSkill() => left.Use();

    public void UseRightSkill() => right.Use();

    /// <summary>Between the last monster of a room and the next room no time counts.</summary>
    public static void PauseSkillCD(bool isPause) => KindsState.Current.SkillsRest = isPause;

    protected override void Awake()
    {
        left.Init(leftSkill, leftSkillIcon, leftSkillCDIcon, leftButton);
        right.Init(rightSkill, rightSkillIcon, rightSkillCDIcon, rightButton);
    }

    public void Update()
    {
        if (KindsState.Current.SkillsRest)
            return;
        left.Step();
        right.Step();
    }

    private sealed class Side(string card)
    {
        private int skill;
        private float coolDown = 60;
        private float active = 5;
        /// <summary>
        /// Seconds until the next use; zero or less means ready.
        /// </summary>
        private float left;
        private Image? cover;

        public void Init(SceneObject? root, Image? icon, Image? cover, Button? button)
        {
            this.cover = cover;
            skill = LocalSave.Instance.GetCardSkill(card);
            // The first argument is the cooldown, the second the active time. A missing one keeps
            // its default, but text that does not parse gives 0.
            if (LocalModelManager.Instance.Skill_skill.GetBeanById(skill)?.Args is { } args)
            {
                coolDown = args.Length >= 1 ? Seconds(args[0]) : coolDown;
                active = args.Length >= 2 ? Seconds(args[1]) : active;
            }

            root?.SetActive(skill != 0);
            SpriteManager.GetSkillIconByID(skill, icon);
            if (button is not null)
                button.Click = Use;
            Show();
        }

        public void Use()
        {
            // Presses during the wait are dropped, not queued.
            if (skill == 0 || left > 0)
                return;
            // The wait starts with the press, not when the effect ends: with the defaults, the
            // skill is removed after 5 seconds and the button is ready 60 after the press.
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

        private static float Seconds(string text) => ValueHelper.ConvertFloat(text, out var seconds) ? seconds : 0;

        private void Show()
        {
            // The last step can take the wait below zero, so the fill is clamped; the minimum
            // divisor keeps a cooldown of 0 from dividing by zero.
            if (cover is not null)
                cover.FillAmount = Math.Clamp(left / Math.Max(coolDown, 0.01f), 0, 1);
        }
    }
}
