namespace Slot.Core;

/// <summary>One row of the translation spreadsheet. The names are those of its columns.</summary>
public sealed record LocalSheet(string id = "", string vietnamese = "", string english = "");

/// <summary>What was read from the translation spreadsheet, as it is kept in the temporary folder.</summary>
public sealed record LocalizationContainer(List<LocalSheet> Localization);

/// <summary>The service that reads the translation spreadsheet.</summary>
public interface ISheetSource
{
    /// <summary>The rows that have an id, in the sheet's order. Throws if there are none, or if they cannot be had.</summary>
    /// <param name="credential">A <see cref="GoogleCredential"/> as JSON text.</param>
    Flow<List<LocalSheet>> ReadRows(string sheetId, string credential);
}
