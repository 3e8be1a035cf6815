using ClientLogic.Data;
using Game.Battle;

namespace Game.Save;

/// <summary>Answers from the saved game what rules in the tables ask about the player.</summary>
internal sealed class SavedPlayer(LocalSave save) : PlayerView
{
    public override int Level => save.GetLevel();

    public override long Exp => save.GetExp();

    public override int HeroMode => save.IsHeroMode();

    public override int Stage => save.Progress.Chapter();

    public override DPlayerGameRunData? RunData => save.RunData;

    public override LocalSave.BattleInBase? Run => save.BattleIn;

    public override int GodsPunishStage { get => save.GetGodsPunishStage(); set => save.SetGodsPunishStage(value); }

    public override ulong ServerUserID => save.GetServerUserID();

    public override int WeaponType => save.Equipment().WeaponKind;

    public override int GetEquipSlotLevel(int slot) => save.GetEquipSlotLevel(slot);

    public override float GetEquipUpPercent(int position) => GameLogic.SelfAttributeShow(isUI: false).GetUpPercent(position);

    public override int GetBuildLevel(int type) => save.GetBuildData(type).Level;

    public override bool IsCarnivalOpen([IdOf("EventCalendar")] int id) => save.IsCarnivalOpen(id);
}
