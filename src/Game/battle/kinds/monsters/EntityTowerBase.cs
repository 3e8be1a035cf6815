// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>Something that stands and shoots. It drops nothing and hurts nobody by touch.</summary>
public class EntityTowerBase : EntityCallBase
{
    public override void OnCreateModel() => throw new System.NotImplementedException();
    public override void OnInit() => throw new System.NotImplementedException();
    public override long GetBossHP() => throw new System.NotImplementedException();
}

public class EntityTower8001 : EntityTowerBase;
public class EntityTower8002 : EntityTowerBase;
public class EntityTower8003 : EntityTowerBase;
public class EntityTower8004 : EntityTowerBase;
public class EntityTower8005 : EntityTowerBase;
