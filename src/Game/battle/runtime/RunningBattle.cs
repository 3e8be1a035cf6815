namespace Game.Battle;

/// <summary>What rules in the tables ask about the running battle, answered by the battle.</summary>
internal sealed class RunningBattle : BattleView
{
    private static BattleModuleData Data => GameLogic.Hold.BattleData;

    public override bool IsStarting => GameLogic.mStartGameSeq is not null;

    public override int Stage => Data.Level_CurrentStage;

    public override int Room => GameLogic.Release.Mode.GetCurrentRoomID();

    public override int GameMode => (int)Data.GetMode();

    public override int Layer => Data.GetLayer();

    public override int ActiveID => Data.ActiveID;

    public override bool IsSpecialRoom => GameLogic.Release.MapCreatorCtrl.IsSpecialRoom();

    public override bool IsNeedBabyFirstSkill => GameLogic.Release.Mode.RoomGenerate?.IsNeedBabyFirstSkill() == true;

    public override IReadOnlyList<int> GodTypes => GameLogic.Release.MapCreatorCtrl.GetGodTypes();

    // SOON the hero
}
