namespace Game.Services;

public sealed partial class GuideManager
{
    public bool bBattleNeedGuide => GetNeedGuide();

    public void Card_Init() => mCard.Init();

    public void Equip_Init() => mEquip.Init();

    public void Baby_Init() => mBaby.Init();

    public void Word_Init() => mWord.Init();

    public void Tribe_Init() => mTribe.Init();

    public void Card_DeInit() => mCard.DeInit();

    public void Equip_DeInit() => mEquip.DeInit();

    public void Baby_DeInit() => mBaby.DeInit();

    public void Word_DeInit() => mWord.DeInit();

    public void Tribe_DeInit() => mTribe.DeInit();
}
