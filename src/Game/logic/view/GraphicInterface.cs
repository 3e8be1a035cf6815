namespace ClientLogic.Logic;

/// <summary>
/// The calls by which the logic tells the presentation what has happened. Screens mostly learn it by <see cref="Game.App.Notice"/>
/// instead.
/// </summary>
public partial class GraphicInterface;
