using Protocol.SlotGroup1;

namespace Server.Tests;

public class WireTests
{
    [Theory]
    [InlineData("", 204, true, 204, "Reason")]
    [InlineData("<html>", 502, false, 502, "Reason")]
    [InlineData("""{"isSuccess":true}""", 200, true, 0, "")]
    [InlineData("""{"statusCode":409,"message":"outer","status":{"code":"KEY","message":"inner"}}""", 200, false, 409, "inner")]
    [InlineData("""{"ISSUCCESS":true,"statusCode":"200","Message":"outer","unknown":[1]}""", 500, true, 200, "outer")]
    [InlineData("[]", 200, false, 200, null)]
    [InlineData("null", 200, false, 200, null)]
    [InlineData("""{"isSuccess":true,"statusCode":1,"data":{"coin":"many"}}""", 200, false, 200, null)]
    public void AnyHttpBody_IsConvertedToResponseData(string body, int httpStatus, bool success, int statusCode, string? message)
    {
        var envelope = ResponseData.CreateData<UserResponse>(body, httpStatus, "Reason");
        Assert.Equal((success, statusCode, message ?? envelope.Message), (envelope.IsSuccess, envelope.StatusCode, envelope.Message));
    }

    [Fact]
    public void QuotedAndUnquotedNumbers_AreBothRead()
    {
        var spin = Json.Read<SpinData<SlotGroup1_MachineDataSpin>>("""
            {"winType":2,"gateway":{"userBalance":123456789012345678901234567890},"kittyBank":{"value":"5000"},
             "machineData":{"spinResult":{"freeSpins":"3","winAmount":null,"features":[{"value":2500}]}}}
            """);

        var result = spin.MachineData!.SpinResult;
        Assert.Equal((WinType.SUPER_WIN, "123456789012345678901234567890"), (spin.WinType, spin.Gateway!.UserBalance.ToString()));
        Assert.Equal((5000, 3, 0, "2500"), (spin.KittyBank!.kittyBank, result.FreeSpins, result.WinAmount, result.Features[0].Value));
    }
}
