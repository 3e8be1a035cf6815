using Game.Battle;

namespace Screens.Sparring;

/// <summary>Lets authors put any fighter, weapon and skill against any other, and play the hero against them.</summary>
public sealed partial class SparringPanel : Component, IUpdate
{
    [View] private SparringPicker Fighter = null!, Weapon = null!, Skill = null!;
    [View] private ButtonCtrl Button_Clear = null!;
    [View] private Label Text_Clear = null!, Info = null!;

    private SparringGround? ground;

    /// <summary>Connects the panel to a fight.</summary>
    public void Open(SparringGround ground)
    {
        this.ground = ground;
        var tables = Tables;
        Text_Clear.Text = "Clear";
        Fighter.Open("Fight", first: 3001, tables.Character_Char.GetAllBeans().Select(static row => row.CharID),
            id => tables.Character_Char.GetBeanById(id)?.ModelID ?? "", Add);
        Weapon.Open("Wield", first: 1000, tables.Weapon_weapon.GetAllBeans().Select(static row => row.WeaponID),
            id => $"{tables.Weapon_weapon.GetBeanById(id)?.BulletID}",
            static id => SparringGround.Hero?.ChangeWeapon(id));
        Skill.Open("Learn", first: 1, tables.Skill_skill.GetAllBeans().Select(static row => row.SkillID),
            LanguageManager.Instance.GetSkillName, static id => SparringGround.Hero?.AddSkill(id));
        Button_Clear.onClick = static () => GameLogic.Release.Entity.MonstersClear();
    }

    public void Update()
    {
        if (!ground.Exists())
            return;
        var health = SparringGround.Hero?.m_EntityData.CurrentHP;
        Info.Text = $"HP {health}   {GameLogic.Release.Entity.GetActiveEntityCount()}   {GameLogic.Release.Bullet.Count}";
    }

    /// <summary>Adds a fighter somewhere in the upper half of the room.</summary>
    private void Add([IdOf("Character_Char")] int characterID) =>
        ground?.Add(characterID, GameRandom.Range(-4f, 4f), GameRandom.Range(1f, 7f));
}
