using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A page that both seasons have. Their hub says which of them it shows.</summary>
public interface ISeasonPage
{
    SeasonEdition Edition { get; set; }
}

/// <inheritdoc cref="ISeasonPage"/>
public abstract class SeasonPage : EventTab, ISeasonPage
{
    public SeasonEdition Edition { get; set; } = SeasonEdition.A;
}
