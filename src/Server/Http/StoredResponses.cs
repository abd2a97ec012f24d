using System.Text.Json;
using System.Text.Json.Serialization;
using Server.Players;

namespace Server.Http;

/// <summary>Stores the responses to each player's latest calls that must not run twice. A repeat is a call with the same id, path and body.</summary>
internal static class StoredResponses
{
    /// <summary>How many responses are kept for each player. A game repeats only the few calls whose responses it still awaits.</summary>
    private const int KeptPerPlayer = 200;

    /// <summary>Returns the stored response to a repeat, or null if the call is new. Refuses an id that was used for another call.</summary>
    public static StoredResponse? Find(PlayerCall call)
    {
        var request = call.Request;
        var response = call.Store.First(
            $"""
            SELECT path = {request.Path} AND (body_hash IS NULL OR body_hash = {request.BodyHash}), answer
            FROM answers WHERE player = {call.Player.Id} AND request_id = {request.Id}
            """,
            row => row.GetBoolean(0) ? new StoredResponse(row.GetString(1)) : throw new Refusal(ErrorCode.REQUEST_ID_REUSED));

        // The ledger keeps every request id for ever. If the response to a repeat has been deleted, the call is refused here and moves no coins.
        Refusal.Unless(response is not null || !call.Store.HasBooked(call.Player, request.Id), ErrorCode.REQUEST_ID_REUSED);
        return response;
    }

    public static StoredResponse Keep(PlayerCall call, object? data)
    {
        var response = new StoredResponse(Json.Write(data));
        var request = call.Request;
        string player = call.Player.Id;
        call.Store.Run($"""
            INSERT INTO answers (player, request_id, path, body_hash, answer)
            VALUES ({player}, {request.Id}, {request.Path}, {request.BodyHash}, {response.Text})
            """);
        call.Store.Run($"""
            DELETE FROM answers WHERE id IN (SELECT id FROM answers WHERE player = {player} ORDER BY id DESC LIMIT -1 OFFSET {KeptPerPlayer})
            """);
        return response;
    }
}

/// <summary>The data of a response, as JSON text.</summary>
[JsonConverter(typeof(Writer))]
internal sealed record StoredResponse(string Text)
{
    private sealed class Writer : JsonConverter<StoredResponse>
    {
        public override StoredResponse Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, StoredResponse response, JsonSerializerOptions options) =>
            writer.WriteRawValue(response.Text, skipInputValidation: true);
    }
}
