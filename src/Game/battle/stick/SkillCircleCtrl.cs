using Engine.Ui;
using Game.Save;
using Game.Services;

namespace Game.Battle;

/// <summary>
/// Two buttons with the skills of the player's cards. A skill acts for a while, and can be used again when it has cooled down. It cools
/// down only during fights.
/// </summary>
public sealed partial class SkillCircleCtrl : Component, IUpdate
{
    private readonly SkillButton left = new("cid_201");
    private readonly SkillButton right = new("cid_206");

    [View] private SceneObject leftSkill = null!, rightSkill = null!;
    [View] private Image leftSkillIcon = null!, rightSkillIcon = null!, leftSkillCDIcon = null!, rightSkillCDIcon = null!;
    [View] private Button leftButton = null!, rightButton = null!;

    [ForScripts]
    public void UseLeftSkill() => left.Use();

    [ForScripts]
    public void UseRightSkill() => right.Use();

    /// <summary>Pauses the buttons between the last monster of a room and the next room.</summary>
    public static void PauseSkillCD(bool isPause) => StickState.Current.AreCooldownsPaused = isPause;

    public void Update()
    {
        if (StickState.Current.AreCooldownsPaused)
            return;
        left.Step();
        right.Step();
    }

    protected override void OnEnable()
    {
        left.Init(leftSkill, leftSkillIcon, leftSkillCDIcon, leftButton);
        right.Init(rightSkill, rightSkillIcon, rightSkillCDIcon, rightButton);
    }

    private sealed class SkillButton(string card)
    {
        [IdOf("Skill_skill")] private int skillID;
        private float coolDownSeconds = 60;
        private float activeSeconds = 5;

        /// <summary>Seconds until the skill can be used again.</summary>
        private float secondsLeft;
        private Image cover = null!;

        public void Init(SceneObject root, Image icon, Image cover, Button button)
        {
            this.cover = cover;
            skillID = LocalSave.Instance.GetCardSkill(card);
            var args = LocalModelManager.Instance.Skill_skill.GetBeanById(skillID)?.Args ?? [];
            coolDownSeconds = ReadSeconds(args, 0, coolDownSeconds);
            activeSeconds = ReadSeconds(args, 1, activeSeconds);
            root.SetActive(skillID != 0);
            SpriteManager.GetSkillIconByID(skillID, icon);
            button.Click = Use;
            Show();
        }

        public void Use()
        {
            if (skillID == 0 || secondsLeft > 0)
                return;
            secondsLeft = coolDownSeconds;
            if (GameLogic.Self is { } hero)
            {
                hero.AddSkill(skillID);
                hero.After(activeSeconds, () => hero.RemoveSkill(skillID));
            }

            Show();
        }

        public void Step()
        {
            if (secondsLeft <= 0)
                return;
            secondsLeft -= GameTime.Delta;
            Show();
        }

        /// <summary>
        /// Reads seconds from an argument of the skill. Most skills have something else there; for them it returns the default.
        /// </summary>
        private static float ReadSeconds(string[] args, int index, float defaultSeconds) =>
            index < args.Length && ValueHelper.ConvertFloat(args[index], out var seconds) ? seconds : defaultSeconds;

        private void Show() => cover.FillAmount = Math.Clamp(secondsLeft / Math.Max(coolDownSeconds, 0.01f), 0, 1);
    }
}
