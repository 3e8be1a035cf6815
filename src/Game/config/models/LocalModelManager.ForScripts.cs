/*
 * Makes seven more table models on first use and keeps them. InitializeAll queues none of them, so
 * the rows of each are read at its first query.
 */
namespace TableTool;

public sealed partial class LocalModelManager
{
    public LocalModel<Skill_slotoutcost, int> Skill_slotoutcost => field ??= new(this);

    public LocalModel<LightRoom, int> LightRoom => field ??= new(this);

    public LocalModel<KillCompetition, int> KillCompetition => field ??= new(this);

    public LocalModel<TowerDefenceDoor, int> TowerDefenceDoor => field ??= new(this);

    public LocalModel<Box_TimeBox, int> Box_TimeBox => field ??= new(this);

    public LocalModel<ResCache, int> ResCache => field ??= new(this);

    public LocalModel<GuardTribeAdventure, int> GuardTribeAdventure => field ??= new(this);
}
